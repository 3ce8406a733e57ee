#pragma once

/// Loads the game's texts until the end of the test: in English, or in an artificial language whose texts are
/// 40 % longer. `more` contains additional rows with keys and texts.
void UseEnglish(const char *more = "");
void UseLongTexts(const char *more = "");
