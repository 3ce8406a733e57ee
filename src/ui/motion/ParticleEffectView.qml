import QtQuick
import Game.ui

GParticles {
    id: view
    required property ParticleEffect viewModel

    kind: viewModel.kind
    onVisibleChanged: if (!visible) stop()

    Connections {
        target: view.viewModel
        function onPlayed(seconds: real) {
            view.duration = seconds
            view.play()
        }
    }
}
