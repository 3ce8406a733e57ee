import QtQuick
import Game.pets
import Game.ui

GRow {
    id: view
    required property EquipmentPetEntry viewModel

    widget: viewModel.entry
    text: "" // Replaced with a `GText` below, because the text has two lines with markup.
    minHeight: Math.max(54, Math.ceil(label.implicitHeight) + 12)

    Accessible.name: Theme.plainText(viewModel.entry.text)

    GText {
        id: label
        x: view.leftPadding
        width: parent.width - x - 12
        height: parent.height
        verticalAlignment: Text.AlignVCenter
        wrapMode: Text.Wrap
        markup: view.viewModel.entry.text
        color: view.selected ? Theme.text : Theme.secondaryText
        readAloud: false
    }
}
