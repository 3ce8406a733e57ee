import QtQuick
import Game.ui

GCostLine {
    required property CostRow screen

    widget: screen.label
    picture: screen.picture.icon
    pigment: screen.picture.material
    pictureName: Theme.plain(screen.picture.text)
    mark: screen.mark.icon
}
