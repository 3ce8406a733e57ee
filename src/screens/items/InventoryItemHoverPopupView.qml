import QtQuick
import Game.items
import Game.ui

GPopover {
    id: view
    required property InventoryItemHoverPopup viewModel

    popup: viewModel
    targetArea: viewModel.targetArea

    GBubble {
        implicitWidth: row.width + 24
        implicitHeight: row.height + 16
        below: view.below
        arrowX: view.arrowX

        Accessible.name: Theme.accessibleName([name.plainText, value.text])

        Row {
            id: row
            x: 12
            y: 8
            spacing: 10

            GIcon { widget: view.viewModel.itemImage; size: 34 }
            Column {
                spacing: 2

                GText {
                    id: name
                    width: Math.min(implicitWidth, 220)
                    widget: view.viewModel.nameText
                    font: Theme.bold
                    wrapMode: Text.Wrap
                    readAloud: false
                }
                Row {
                    spacing: 4

                    GIcon { name: "gold"; size: 16 }
                    GText { id: value; widget: view.viewModel.valueText; font: Theme.note; textColor: Theme.muted; readAloud: false }
                }
            }
        }
    }
}
