#pragma once

/// The game's texts until the end of the test, for those that look at views: in English, or in a made-up
/// language whose texts are 40 % longer. `more` are rows of keys and texts that the test adds.
void UseEnglish(const char *more = "");
void UseLongTexts(const char *more = "");
