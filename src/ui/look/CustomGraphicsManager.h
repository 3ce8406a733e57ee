#pragma once

#include <QImage>
#include <QQuickPaintedItem>

#include <filesystem>

/// A background of the player's own, drawn over the game's: the picture "CustomBackground" in the game's
/// folder and a colour to tint it with. Without either it shows nothing.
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
