pragma ComponentBehavior: Bound

import QtQuick
import Game.ui

Item {
    id: view
    required property ParticleEffectManager screen

    Repeater {
        model: view.screen.effects

        ScreenLayer {
            required property ParticleEffect row
            screen: row
            x: view.width / 2 + (row?.position.x ?? 0)
            y: view.height / 2 + (row?.position.y ?? 0)
        }
    }
}
