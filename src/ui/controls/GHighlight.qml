import QtQuick
import Game.ui

/// Declare this in an item to highlight the item while `widget` is highlighted: the rest of the game is darkened and
/// cannot be clicked. Popups stay above the dark area.
Loader {
    id: highlight

    required property HighlightableUI widget
    property Item target: parent

    readonly property bool isHighlighted: widget.highlighted
    onIsHighlightedChanged: setSource(isHighlighted ? "GHighlightLayer.qml" : "", { owner: target })
}
