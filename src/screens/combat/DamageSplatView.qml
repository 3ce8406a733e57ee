import QtQuick
import Game.combat
import Game.ui

GHitMarker {
    required property DamageSplat viewModel

    amount: Number(viewModel.marker.text)
    Component.onCompleted: viewModel.marker.setView(this)
}
