#pragma once

#include <QColor>
#include <QImage>
#include <QQuickItem>

class Theme;

/// An item that shows pictures of the game's look, pixel by pixel, in a window of any size. Pictures are
/// painted once for all items that look alike, which then share a texture, too.
class PaintedItem : public QQuickItem
{
    Q_OBJECT
    QML_ANONYMOUS

protected:
    /// Part of a picture, and where its corner lies in the item. Both count in real pixels. Without a
    /// picture it is filled with the colour.
    struct Piece {
        QImage Picture = {};
        QRect Part;
        QPoint Place = {};
        QColor Color = {};
    };

    PaintedItem() { setFlag(ItemHasContents); }

    void componentComplete() override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    void geometryChange(const QRectF &now, const QRectF &before) override;
    QSGNode *updatePaintNode(QSGNode *before, UpdatePaintNodeData *) override;

    /// Asked while the window is drawn, after an `update`, and not before the item is first seen.
    virtual std::vector<Piece> Pieces(double pixelsPerUnit) const = 0;

private:
    const Theme *theme = nullptr;
    bool waitsToBeSeen = false;
};
