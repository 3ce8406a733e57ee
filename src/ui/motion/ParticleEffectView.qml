import QtQuick
import Game.ui

GParticles {
    id: view
    required property ParticleEffect screen

    kind: screen.kind
    onVisibleChanged: if (!visible) stop()

    Connections {
        target: view.screen
        function onPlayed(seconds: real) {
            view.duration = seconds
            view.play()
        }
    }
}
