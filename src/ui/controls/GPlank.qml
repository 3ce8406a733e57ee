import QtQuick
import Game.ui

/// The board that buttons, tiles and panels are made of, with its underside and shadow: one picture,
/// painted once for each height and colour.
Item {
    id: plank

    property color face: Theme.hover
    property color lip: Theme.deep
    property color edge: "transparent"
    property int edgeWidth: 0
    property int radius: Theme.radius
    property int depth: Theme.depth
    property int sunk: 0 ///< how far the face is pressed down
    property string shadow ///< "panel", "popup", "float", "glow" or none
    property color upper: Qt.lighter(face, 1.1) ///< the face is lit from above
    property color lower: Qt.darker(face, 1.07)
    property bool gloss: true ///< the light line along the upper edge

    BorderImage {
        readonly property int room: Theme.shadowRoom(plank.shadow)
        readonly property int cap: Math.ceil(Theme.plankCap(plank.shadow, plank.radius) * Theme.pixels)
        x: -room
        y: -room
        width: (plank.width + 2 * room) * Theme.pixels
        height: (plank.height + 2 * room) * Theme.pixels
        scale: 1 / Theme.pixels
        transformOrigin: Item.TopLeft
        border { left: cap; right: cap }
        source: plank.height <= 0 ? "" : `image://look/plank/${Theme.pixels},${plank.height},${plank.radius},`
            + `${plank.depth},${plank.sunk},${plank.shadow},${Theme.hex(plank.upper)},${Theme.hex(plank.lower)},`
            + `${Theme.hex(plank.lip)},${Theme.hex(plank.edge)},${plank.edgeWidth},${plank.gloss}`
    }
}
