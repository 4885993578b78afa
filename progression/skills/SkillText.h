#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

// The text that explains a skill, of the hero or of an ally, with its numbers filled in:
//   {0} what all hits do together    {1} how many there are    {3} seconds as a beast
//   {11} to {20} what each hit does  {21} seconds between the first two
class SkillText {
 public:
  explicit SkillText(std::string_view localizationKey);

  // The coefficient is that of the skill's level.
  SkillText& PutHits(std::string_view skill, double coefficient,
                     const std::vector<float>& damageDelay, const std::vector<float>& damageRatio);
  // Asks for the value only where the text has such a place.
  SkillText& Put(int place, const std::function<std::string()>& value);

  const std::string& Text() const { return text; }

 private:
  std::string text;
};
