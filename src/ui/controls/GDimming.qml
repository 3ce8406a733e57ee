pragma ComponentBehavior: Bound
import QtQuick
import Game.ui

/// Darkens its whole area except for the `holes`, and blocks clicks on the dark parts.
Item {
    id: dimming

    property var holes: [] ///< rectangles, which may overlap

    readonly property var rectangles: darkRectangles(holes, width, height)

    Repeater {
        model: dimming.rectangles.length

        Rectangle {
            required property int index
            readonly property rect rectangle: dimming.rectangles[index] ?? Qt.rect(0, 0, 0, 0)

            x: rectangle.x
            y: rectangle.y
            width: rectangle.width
            height: rectangle.height
            color: Theme.popupShade

            GBlocker {}
        }
    }

    /// Returns the rectangles that cover everything except the holes. Cuts the area into horizontal strips at the upper
    /// and lower edges of the holes, and each strip at their sides.
    function darkRectangles(holes: var, width: real, height: real): var {
        const cuts = [0, height]
        for (const hole of holes)
            cuts.push(hole.top, hole.bottom)
        cuts.sort((a, b) => a - b)
        const rectangles = []
        for (let i = 1; i < cuts.length; ++i) {
            const top = Math.max(0, cuts[i - 1])
            const strip = Math.min(height, cuts[i]) - top
            if (strip <= 0)
                continue
            const holesInStrip = holes.filter(hole => hole.top <= top && hole.bottom >= top + strip).sort((a, b) => a.left - b.left)
            let x = 0
            for (const hole of holesInStrip) {
                if (hole.left > x)
                    rectangles.push(Qt.rect(x, top, hole.left - x, strip))
                x = Math.max(x, hole.right)
            }
            if (x < width)
                rectangles.push(Qt.rect(x, top, width - x, strip))
        }
        return rectangles
    }
}
