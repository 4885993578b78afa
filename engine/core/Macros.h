#pragma once

// EACH(macro, a, b, c) is macro(a) macro(b) macro(c), for up to some 340 names.
#define EACH_EXPAND(...) EACH_EXPAND4(EACH_EXPAND4(EACH_EXPAND4(EACH_EXPAND4(__VA_ARGS__))))
#define EACH_EXPAND4(...) EACH_EXPAND3(EACH_EXPAND3(EACH_EXPAND3(EACH_EXPAND3(__VA_ARGS__))))
#define EACH_EXPAND3(...) EACH_EXPAND2(EACH_EXPAND2(EACH_EXPAND2(EACH_EXPAND2(__VA_ARGS__))))
#define EACH_EXPAND2(...) EACH_EXPAND1(EACH_EXPAND1(EACH_EXPAND1(EACH_EXPAND1(__VA_ARGS__))))
#define EACH_EXPAND1(...) __VA_ARGS__
#define EACH_PARENS ()
#define EACH_STEP(macro, first, ...) \
  macro(first) __VA_OPT__(EACH_AGAIN EACH_PARENS(macro, __VA_ARGS__))
#define EACH_AGAIN() EACH_STEP
#define EACH(macro, ...) __VA_OPT__(EACH_EXPAND(EACH_STEP(macro, __VA_ARGS__)))
