pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import QtQuick.Templates as T
import Game.loadouts
import Game.ui

GPopup {
    id: view
    required property LoadoutsPopup viewModel

    popup: viewModel
    frameWidth: 960
    caption: qsTr("loadouts")

    Item {
        implicitHeight: Theme.phone ? view.maxContentHeight : 396

        ViewLayer {
            id: figure
            viewModel: view.viewModel.figure
            width: 324
            height: width
        }
        GText {
            anchors { left: figure.left; right: figure.right; top: figure.bottom; topMargin: Theme.groupGap }
            visible: !Theme.phone
            text: qsTr("how_to_fill_a_loadout")
            font: Theme.note
            textColor: Theme.muted
            wrapMode: Text.Wrap
        }

        ColumnLayout {
            id: controls
            anchors { left: figure.right; leftMargin: Theme.groupGap }
            width: 224
            spacing: Theme.phone ? 6 : Theme.gap

            GDropDown { widget: view.viewModel.dropdown; Layout.fillWidth: true }
            GField {
                widget: view.viewModel.name
                placeholderText: qsTr("loadout_name")
                Layout.fillWidth: true
                onTextChanged: if (!activeFocus) cursorPosition = 0 // Shows the beginning of a long name.
            }
            RowLayout {
                spacing: Theme.gap

                GButton { widget: view.viewModel.discard; text: qsTr("discard"); Layout.fillWidth: true; Layout.preferredWidth: 1 }
                GButton { widget: view.viewModel.save; text: qsTr("save"); kind: "main"; Layout.fillWidth: true; Layout.preferredWidth: 1; Layout.preferredHeight: 44 }
            }
            GButton { widget: view.viewModel.equip; text: qsTr("equip_loadout"); icon.name: "upgrade loadouts"; Layout.fillWidth: true }
            GButton { widget: view.viewModel.useEquipped; text: qsTr("use_worn_items"); Layout.fillWidth: true }
            GButton { widget: view.viewModel.configure; text: qsTr("loadouts_by_task"); Layout.fillWidth: true }
        }

        GText {
            anchors { left: grid.left; right: grid.right }
            visible: grid.count === 0
            text: qsTr("nothing_to_wear")
            textColor: Theme.muted
            wrapMode: Text.Wrap
        }
        GridView {
            id: grid
            anchors { left: controls.right; leftMargin: Theme.groupGap; right: parent.right; top: parent.top; bottom: parent.bottom }
            model: view.viewModel.items
            cellWidth: 66
            cellHeight: 66
            cacheBuffer: 0 // Same setting as in `GList`.
            clip: contentHeight > height
            interactive: contentHeight > height
            keyNavigationEnabled: true
            boundsBehavior: Flickable.StopAtBounds
            highlightMoveDuration: 0
            T.ScrollBar.vertical: GScrollBar {}

            GWheel { list: grid }

            Accessible.role: Accessible.List
            Accessible.name: qsTr("inventory")

            delegate: RowLayer {
                id: tile
                required property int index
                width: 60
                height: 60

                // Gives the keyboard focus to the tile itself and not to the `RowLayer` that contains it, so that the
                // arrow keys work.
                onItemChanged: if (item) item.focus = true

                // The Tab key only stops at the current tile.
                Binding {
                    target: tile.item
                    property: "focusPolicy"
                    value: tile.GridView.isCurrentItem || (tile.item as Item)?.activeFocus ? Qt.TabFocus : Qt.NoFocus
                }
            }
        }
    }
}
