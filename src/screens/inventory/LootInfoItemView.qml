import QtQuick
import Game.inventory
import Game.ui

GRow {
    required property LootInfoItem screen

    widget: screen.item
    note: screen.amount.visible ? screen.amount.text : ""
    value: screen.chance.text
}
