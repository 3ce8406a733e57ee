#include "ui/look/CustomGraphicsManager.h"

#include <QPainter>

#include "engine/PersistentData.h"
#include "engine/Preferences.h"

namespace
{
/// Parses an HTML colour: #rgb, #rgba, #rrggbb, #rrggbbaa or a name. Returns an invalid colour for anything
/// else.
QColor ParseHtmlColor(QString text)
{
    if (text.size() == 5 && text.startsWith('#'))
        text = QString("#%1%1%2%2%3%3%4%4").arg(text[1], text[2], text[3], text[4]);
    if (text.size() == 9 && text.startsWith('#'))
        text = '#' + text.last(2) + text.sliced(1, 6); // Qt expects the alpha value first
    else if (text.startsWith('#') && text.size() != 4 && text.size() != 7)
        return {};
    return QColor::isValidColorName(text) ? QColor(text) : QColor();
}
} // namespace

std::filesystem::path CustomGraphicsManager::CustomBackgroundPath()
{
    return PersistentData::Folder() / "CustomBackground";
}

CustomGraphicsManager::CustomGraphicsManager(QQuickItem *parent) : QQuickPaintedItem(parent)
{
    if (Preferences::GetInt(UseBackgroundImagePlayerPref, 1) != 0)
        if (const auto file = PersistentData::Read(CustomBackgroundPath().filename()))
            backgroundImage = QImage::fromData(QByteArray::fromStdString(*file));
    tint = ParseHtmlColor(QString::fromStdString(Preferences::GetString(CustomHexPlayerPref)));
    const bool hasLook = tint.isValid() || !backgroundImage.isNull();
    setVisible(hasLook);
    setFlag(ItemHasContents, hasLook); // otherwise Qt allocates images of the window's size
}

void CustomGraphicsManager::paint(QPainter *painter)
{
    const auto area = boundingRect();
    if (backgroundImage.isNull()) {
        painter->fillRect(area, tint);
        return;
    }
    painter->setRenderHint(QPainter::SmoothPixmapTransform);
    QRectF filled({}, QSizeF(backgroundImage.size()).scaled(area.size(), Qt::KeepAspectRatioByExpanding));
    filled.moveCenter(area.center());
    painter->drawImage(filled, backgroundImage);
    if (tint.isValid()) {
        painter->setCompositionMode(QPainter::CompositionMode_Multiply);
        painter->fillRect(area, tint);
    }
}
