import Game.ui

/// The background of texts. Texts are never drawn directly on a picture.
GPlank {
    face: Theme.panel
    upper: Qt.lighter(face, 1.08)
    edge: Theme.line
    edgeWidth: 1
    radius: Theme.panelRadius
    shadow: "panel"
}
