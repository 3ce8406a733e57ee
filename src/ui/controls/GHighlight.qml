import QtQuick
import Game.ui

/// Put into something, it darkens the game around that while its `widget` (a HighlightableUI) says so, and keeps
/// presses from all that is dark. Popups still come on top.
Loader {
    id: highlight

    required property HighlightableUI widget
    property Item target: parent

    readonly property bool wanted: widget.highlighted
    onWantedChanged: setSource(wanted ? "GHighlightLayer.qml" : "", { owner: target })
}
