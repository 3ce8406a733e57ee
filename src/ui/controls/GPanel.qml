import Game.ui

/// The background of texts. Texts are never drawn directly on a picture.
GSurface {
    fillColor: Theme.panel
    topColor: Qt.lighter(fillColor, 1.08)
    borderColor: Theme.line
    borderWidth: 1
    radius: Theme.panelRadius
    shadow: "panel"
}
