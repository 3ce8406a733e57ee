import QtQuick
import Game.combat
import Game.ui

GIcon {
    required property Emoji screen

    widget: screen.picture
    size: 72
}
