import QtQuick
import Game.pets
import Game.ui

GRow {
    id: view
    required property EquipmentPetEntry screen

    widget: screen.entry
    text: "" // both lines are one text of the game's own
    implicitHeight: 54

    Accessible.name: Theme.plain(screen.entry.text)

    GText {
        x: view.leftPadding
        width: parent.width - x - 12
        height: parent.height
        verticalAlignment: Text.AlignVCenter
        font: parent.width < 260 ? Theme.note : Theme.body
        markup: view.screen.entry.text
        color: view.selected ? Theme.text : Theme.soft
        spoken: false
    }
}
