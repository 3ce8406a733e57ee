#pragma once

#include <string>
#include <string_view>

#include "data/Enums.h"

class DropDown;

/// Plain texts that describe clans to players who search for one.
namespace RecruitmentTexts
{
/// Returns a label with a value, for example `Members: 3/20`.
std::string LabelledValue(std::string_view key, std::string_view value);
/// Returns a text such as `3/20`.
std::string ValueOfMaximum(int value, int max);
std::string ActivityScoreOf(float activity);
std::string YesOrNo(bool value);
/// Returns the localized name of a category. The web API sends the category as a number in a string.
std::string NameOfCategory(std::string_view number);
/// Fills a drop-down list with all clan categories and selects one, without emitting an event.
void FillCategories(DropDown &dropDown, ClanCategory selected);
/// Returns the localized name of the language. An empty string means English.
std::string LanguageOrEnglish(const std::string &language);
} // namespace RecruitmentTexts
