import QtQuick
import Game.ui

/// A picture of the coast: "lobby", "coast", "dusk", "hearth" or "harbour". A `strip` shows the part around the
/// horizon, for the header of a page. A `scene` fills the empty space at the bottom of a page.
Image {
    property string name: "coast"
    property bool strip: false
    property bool scene: false

    readonly property string sizeInPixels: Math.ceil(width * Theme.pixelsPerUnit) + "x" + Math.ceil(height * Theme.pixelsPerUnit)

    asynchronous: !strip
    source: width <= 0 || height <= 0 ? ""
        : scene ? `image://look/scene/${sizeInPixels}/${name}?${Theme.pixelsPerUnit}`
        : strip ? `image://look/strip/${sizeInPixels}/${name}?${Theme.pixelsPerUnit}` : `image://look/backdrop/${sizeInPixels}/${name}`
}
