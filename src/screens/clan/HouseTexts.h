#pragma once

class Widget;
struct House;

/// Texts and pictures of clan houses that several views share.
namespace HouseTexts
{
void ShowPicture(Widget &picture, const House &house);
/// Hides the widget if the house has no boost.
void ShowBoost(Widget &text, const House &house);
} // namespace HouseTexts
