import QtQuick
import Game.ui

/// A picture of the coast: "lobby", "coast", "dusk", "hearth" or "harbour". A strip is the part around
/// the horizon that lies behind a page's title.
Image {
    property string name: "coast"
    property bool strip: false

    readonly property string measure: Math.ceil(width * Theme.pixels) + "x" + Math.ceil(height * Theme.pixels)

    asynchronous: !strip
    source: width <= 0 || height <= 0 ? ""
        : strip ? `image://look/strip/${measure}/${name}?${Theme.pixels}` : `image://look/backdrop/${measure}/${name}`
}
