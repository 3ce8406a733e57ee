#pragma once

#include <QImage>
#include <QQuickPaintedItem>

#include <filesystem>

/// Draws the player's custom graphics over the game's background: the image file "CustomBackground" in the
/// game's data folder, and a tint colour.
class CustomGraphicsManager : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT

public:
    static constexpr std::string_view CustomHexPlayerPref = "CustomBackgroundHex";
    static constexpr std::string_view UseBackgroundImagePlayerPref = "UseBackgroundImage";
    static std::filesystem::path CustomBackgroundPath();

    explicit CustomGraphicsManager(QQuickItem *parent = nullptr);

    void paint(QPainter *painter) override;

private:
    QImage backgroundImage;
    QColor tint;
};
