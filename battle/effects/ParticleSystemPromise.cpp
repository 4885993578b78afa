/*
 * Holds settings for particle effects until an effect of the right name is enabled. Promise puts
 * an item in a list that all these components share; OnEnable takes out the items for its own
 * targetName and turns each into a change of ps through the table of settings. So the first
 * matching component that is enabled afterwards uses a promise up, and a later one of the same
 * name gets nothing from it.
 */
#include "battle/effects/ParticleSystemPromise.h"

#include <map>

#include "engine/content/ContentType.h"
#include "engine/draw/Renderer.h"
#include "engine/field/Particles.h"

COMPONENT(ParticleSystemPromise)

namespace {

// In world units.
constexpr float gravity = 9.81f;

void Turn(Particles& particles, float degrees) { particles.rotation = Span{degrees, degrees}; }

// What a promised value does. Sizes and speeds are promised in world units.
using Setting = void (*)(Particles& particles, float value);
// Each entry writes straight to the particles, so the order of promises counts for
// emissionRateMultiplier: it multiplies the rate found at that moment. A rate of 10 and then a
// multiplier of 2 give 20; the other way round the rate ends at 10.
const std::map<std::string, Setting, std::less<>> settings{
    {"startSize", [](Particles& one,
                     float v) { one.size.from = one.size.to = v * Renderer::unitsPerWorldUnit; }},
    {"startSpeed",
     [](Particles& one, float v) {
       one.speed.from = one.speed.to = v * Renderer::unitsPerWorldUnit;
     }},
    {"startLifetime",
     [](Particles& one, float v) {
       one.lifetime = {v, v};
     }},
    {"startColor",
     [](Particles& one, float v) {
       one.color = {v, v, v, 1};
     }},
    {"startRotation", &Turn},
    {"startRotationZ", &Turn},
    {"gravityModifier",
     [](Particles& one, float v) {
       one.gravity = {0, -gravity * v * Renderer::unitsPerWorldUnit};
     }},
    {"maxParticles", [](Particles& one, float v) { one.maxCount = static_cast<int>(v); }},
    {"loop", [](Particles& one, float v) { one.isLooping = v == 1; }},
    {"playOnAwake", [](Particles& one, float v) { one.playsWhenShown = v == 1; }},
    {"simulationSpeed", [](Particles& one, float v) { one.simulationSpeed = v; }},
    {"emissionRate", [](Particles& one, float v) { one.rate = v; }},
    {"emissionRateMultiplier", [](Particles& one, float v) { one.rate *= v; }},
    {"emissionBurst", [](Particles& one, float v) { one.burst = static_cast<int>(v); }},
    {"emissionBurstTime", [](Particles& one, float v) { one.burstTime = v; }},
};

}  // namespace

void ParticleSystemPromise::Promise(ParticleSystemPromiseItem item) {
  // The new item goes to the end, so a renewed promise is also applied after those that were made
  // before it.
  std::erase_if(*promises, [&](const auto& one) {
    return one.targetName == item.targetName && one.applyFunction == item.applyFunction;
  });
  promises->push_back(std::move(item));
}

void ParticleSystemPromise::OnEnable() {
  // Applying happens inside the test, which erase_if runs once for each item, so what is applied
  // is also what is removed.
  std::erase_if(*promises, [&](const ParticleSystemPromiseItem& item) {
    if (item.targetName != targetName) return false;
    Apply(item);
    return true;
  });
}

void ParticleSystemPromise::Apply(const ParticleSystemPromiseItem& item) {
  // A name that the table lacks changes nothing, but OnEnable still removes the promise.
  if (const auto setting = settings.find(item.applyFunction); setting != settings.end())
    setting->second(*ps, item.applyValue);
}
