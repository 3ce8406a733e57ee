import QtQuick
import Game.market
import Game.ui

GButton {
    required property PlayerNameEntry screen

    widget: screen.button
}
