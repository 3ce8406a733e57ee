import QtQuick
import Game.ui

GCostLine {
    required property CostRow screen

    widget: screen.label
    picture: screen.picture.icon
    material: screen.picture.material
    pictureName: Theme.plainText(screen.picture.text)
    mark: screen.mark.icon
}
