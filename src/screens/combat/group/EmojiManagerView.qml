pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.ui

Item {
    id: view
    required property EmojiManager screen

    Repeater {
        model: view.screen.emojis

        ScreenLayer {
            required property Emoji row
            screen: row
            x: (row?.position.x ?? 0) - width / 2
            y: (row?.position.y ?? 0) - height / 2
        }
    }
}
