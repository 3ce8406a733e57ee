#pragma once

#include <QColor>
#include <QImage>
#include <QQuickItem>

class Theme;

/// The base class of items that draw pictures in physical pixels, sharp at every window size. Items that look
/// the same share one picture and one texture.
class PaintedItem : public QQuickItem
{
    Q_OBJECT
    QML_ANONYMOUS

protected:
    /// A part of a picture and its position in the item, both in physical pixels. Without a picture, a
    /// rectangle with the size of `Part` is filled with the colour.
    struct Piece {
        QImage Picture = {};
        QRect Part;
        QPoint Position = {};
        QColor Color = {};
    };

    PaintedItem() { setFlag(ItemHasContents); }

    void componentComplete() override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    void geometryChange(const QRectF &now, const QRectF &before) override;
    QSGNode *updatePaintNode(QSGNode *before, UpdatePaintNodeData *) override;

    /// Returns what to draw. Called on the render thread after `update()`, but not before the item is first
    /// visible.
    virtual std::vector<Piece> Pieces(double pixelsPerUnit) const = 0;

private:
    const Theme *theme = nullptr;
    bool updateWhenVisible = false;
};
