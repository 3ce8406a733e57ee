import QtQuick
import Game.skilling
import Game.ui

GRow {
    id: view
    required property EnchantmentScrollRow screen

    widget: screen.scroll
    value: screen.ownedAmount.text
    leftPadding: 50
    rightPadding: 8
    minHeight: 44
}
