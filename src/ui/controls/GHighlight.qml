import QtQuick
import Game.ui

/// Darkens and blocks the rest of the game while `widget` is highlighted. Only the parent item and popups stay usable.
Loader {
    id: highlight

    required property HighlightableUI widget
    property Item target: parent

    readonly property bool isHighlighted: widget.highlighted
    onIsHighlightedChanged: setSource(isHighlighted ? "GHighlightLayer.qml" : "", { owner: target })
}
