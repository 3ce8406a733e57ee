#pragma once

/// Loads the game's texts until the end of the test. `UseLongTexts` makes each text 40 % longer. `more`
/// contains additional rows with keys and texts.
void UseEnglish(const char *more = "");
void UseLongTexts(const char *more = "");
