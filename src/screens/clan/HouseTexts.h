#pragma once

class Widget;
struct House;

/// What a clan's house gives, wherever it is shown.
namespace HouseTexts
{
void ShowPicture(Widget &picture, const House &house);
/// Hidden when there is none.
void ShowBoost(Widget &text, const House &house);
} // namespace HouseTexts
