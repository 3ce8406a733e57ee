pragma ComponentBehavior: Bound

import QtQuick
import Game.ui

Item {
    id: view
    required property ParticleEffectManager viewModel

    Repeater {
        model: view.viewModel.effects

        ViewLayer {
            required property ParticleEffect row
            viewModel: row
            x: view.width / 2 + (row?.position.x ?? 0)
            y: view.height / 2 + (row?.position.y ?? 0)
        }
    }
}
