pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.ui

Item {
    id: view
    required property EmojiManager viewModel

    Repeater {
        model: view.viewModel.emojis

        ViewLayer {
            required property Emoji row
            viewModel: row
            x: (row?.position.x ?? 0) - width / 2
            y: (row?.position.y ?? 0) - height / 2
        }
    }
}
