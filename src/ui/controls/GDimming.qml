pragma ComponentBehavior: Bound
import QtQuick
import Game.ui

/// Darkens its whole area except for the `holes`, and blocks clicks on the dark parts.
Item {
    id: dimming

    property var holes: [] ///< rectangles, which may overlap

    readonly property var dark: around(holes, width, height)

    Repeater {
        model: dimming.dark.length

        Rectangle {
            required property int index
            readonly property rect place: dimming.dark[index] ?? Qt.rect(0, 0, 0, 0)

            x: place.x
            y: place.y
            width: place.width
            height: place.height
            color: Theme.shade

            GBlocker {}
        }
    }

    /// Returns the rectangles that cover everything except the holes. Cuts the area into horizontal strips at the upper
    /// and lower edges of the holes, and each strip at their sides.
    function around(holes: var, width: real, height: real): var {
        const cuts = [0, height]
        for (const hole of holes)
            cuts.push(hole.top, hole.bottom)
        cuts.sort((a, b) => a - b)
        const dark = []
        for (let i = 1; i < cuts.length; ++i) {
            const top = Math.max(0, cuts[i - 1])
            const strip = Math.min(height, cuts[i]) - top
            if (strip <= 0)
                continue
            const lights = holes.filter(hole => hole.top <= top && hole.bottom >= top + strip).sort((a, b) => a.left - b.left)
            let x = 0
            for (const light of lights) {
                if (light.left > x)
                    dark.push(Qt.rect(x, top, light.left - x, strip))
                x = Math.max(x, light.right)
            }
            if (x < width)
                dark.push(Qt.rect(x, top, width - x, strip))
        }
        return dark
    }
}
