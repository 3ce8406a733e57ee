import QtQuick
import Game.combat
import Game.ui

GHitMarker {
    required property DamageSplat screen

    amount: Number(screen.marker.text)
    Component.onCompleted: screen.marker.setView(this)
}
