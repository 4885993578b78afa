#pragma once

#include <cstdint>
#include <map>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>

// Rules know no screens. They say what has happened, and the file beside a screen answers:
//
//   struct BattleLost { BaseBattle& battle; };                        beside the rule
//   if (!Answers<BattleLost>::Ask({*this})) GoHome();                 nobody there: it goes on
//
//   ANSWERS(BattleLost, ShowDefeat)                                   beside the popup
//   ANSWERS(NavigationEvent, NavigationEventType::BattleMenu, OpenPause)
//
// What comes in kinds has a member `type`, and each kind has an answer of its own. An answer is a
// function that takes the happening. If it returns a bool, false means that there is none after
// all, say for want of a place for popups.
template <class Happening>
class Answers {
 public:
  using Answer = bool (*)(const Happening&);

  static bool Ask(const Happening& happening) {
    const auto found = All().find(KindOf(happening));
    return found != All().end() && found->second(happening);
  }

  template <class Kind = int>
  static bool Has(Kind kind = {}) {
    return All().contains(static_cast<int>(kind));
  }

  template <auto answer>
  static bool Add(int kind = 0) {
    const Answer called = [](const Happening& happening) {
      if constexpr (std::is_void_v<decltype(answer(happening))>)
        return answer(happening), true;
      else
        return static_cast<bool>(answer(happening));
    };
    if (!All().emplace(kind, called).second)
      throw std::logic_error("a happening has two answers: " + std::string(__PRETTY_FUNCTION__));
    return true;
  }
  template <auto answer, class Kind>
  static bool Add(Kind kind) {
    return Add<answer>(static_cast<int>(kind));
  }

 private:
  static int KindOf(const Happening& happening) {
    if constexpr (requires { happening.type; })
      return static_cast<int>(happening.type);
    else
      return 0;
  }
  static std::map<int, Answer>& All() {
    static std::map<int, Answer> all;
    return all;
  }
};

// A kind that the list of its type lacks, known by its name alone, so that no two features take the
// same:
//
//   constexpr auto openPicnic = OwnKind<NavigationEventType>("Picnic");
template <class Kind>
constexpr Kind OwnKind(std::string_view name) {
  constexpr uint32_t listed = 1000, most = 1'000'000'000;
  uint32_t number = 2166136261;
  for (const char letter : name) number = (number ^ static_cast<uint8_t>(letter)) * 16777619;
  return static_cast<Kind>(listed + number % most);
}

// ANSWERS(Happening, function) or ANSWERS(Happening, kind, function)
#define ANSWERS(Happening, ...) ANSWERS_NUMBERED(__COUNTER__, Happening, __VA_ARGS__)
#define ANSWERS_NUMBERED(number, Happening, ...) \
  ANSWERS_PICK(__VA_ARGS__, ANSWERS_KIND, ANSWERS_PLAIN)(number, Happening, __VA_ARGS__)
#define ANSWERS_PICK(first, second, chosen, ...) chosen
#define ANSWERS_PLAIN(number, Happening, function) \
  static const bool isAnswer##number = ::Answers<Happening>::Add<function>();
#define ANSWERS_KIND(number, Happening, kind, function) \
  static const bool isAnswer##number = ::Answers<Happening>::Add<function>(kind);
