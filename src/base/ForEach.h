#pragma once

/// Applies a macro to each of up to a thousand arguments: `FOR_EACH(MACRO, context, a, b)` expands to
/// `MACRO(context, a) MACRO(context, b)`.
#define FOR_EACH(MACRO, context, ...) __VA_OPT__(FOR_EACH_SCAN(FOR_EACH_STEP(MACRO, context, __VA_ARGS__)))

#define FOR_EACH_STEP(MACRO, context, first, ...) \
    MACRO(context, first) __VA_OPT__(FOR_EACH_AGAIN FOR_EACH_PARENS(MACRO, context, __VA_ARGS__))
#define FOR_EACH_AGAIN() FOR_EACH_STEP
#define FOR_EACH_PARENS ()

#define FOR_EACH_SCAN(...) FOR_EACH_SCAN5(FOR_EACH_SCAN5(FOR_EACH_SCAN5(__VA_ARGS__)))
#define FOR_EACH_SCAN5(...) FOR_EACH_SCAN4(FOR_EACH_SCAN4(FOR_EACH_SCAN4(FOR_EACH_SCAN4(__VA_ARGS__))))
#define FOR_EACH_SCAN4(...) FOR_EACH_SCAN3(FOR_EACH_SCAN3(FOR_EACH_SCAN3(FOR_EACH_SCAN3(__VA_ARGS__))))
#define FOR_EACH_SCAN3(...) FOR_EACH_SCAN2(FOR_EACH_SCAN2(FOR_EACH_SCAN2(FOR_EACH_SCAN2(__VA_ARGS__))))
#define FOR_EACH_SCAN2(...) FOR_EACH_SCAN1(FOR_EACH_SCAN1(FOR_EACH_SCAN1(FOR_EACH_SCAN1(__VA_ARGS__))))
#define FOR_EACH_SCAN1(...) __VA_ARGS__
