import Game.ui

/// A panel: what texts lie on, so that they never stand on a backdrop.
GPlank {
    face: Theme.panel
    upper: Qt.lighter(face, 1.08)
    edge: Theme.line
    edgeWidth: 1
    radius: Theme.panelRadius
    shadow: "panel"
}
