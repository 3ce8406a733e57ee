#pragma once

#include <string>
#include <string_view>

#include "data/Enums.h"

class DropDown;

/// How clans are described to those who look for one. Plain texts.
namespace RecruitmentTexts
{
/// `Members: 3/20`
std::string Line(std::string_view key, std::string_view value);
/// `3/20`
std::string OutOf(int value, int most);
std::string Score(float activity);
std::string YesOrNo(bool value);
/// A category as the web API names it: by a number in a text.
std::string NameOfCategory(std::string_view number);
/// Fills a drop-down with all categories, and silently selects one.
void ListCategories(DropDown &choice, ClanCategory selected);
/// Clans that name none speak English.
std::string LanguageOrEnglish(const std::string &language);
} // namespace RecruitmentTexts
