import QtQuick
import QtQuick.Layouts
import Game.items
import Game.ui

RowLayout {
    id: view
    required property ItemDetails screen

    property int slotSize: 64
    property bool showsName: true ///< false if the name is already shown elsewhere, for example in a title

    spacing: 16

    GSlot {
        widget: view.screen.image
        enabled: false // excludes the picture from the Tab order
        implicitWidth: view.slotSize
        implicitHeight: view.slotSize
        Layout.alignment: Qt.AlignTop
    }
    ColumnLayout {
        spacing: Theme.gap
        Layout.alignment: Qt.AlignTop

        GText { visible: view.showsName; widget: view.screen.nameText; font: Theme.largeBold; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GText { widget: view.screen.description; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GText { widget: view.screen.bonuses; textColor: Theme.info; wrapMode: Text.Wrap; Layout.fillWidth: true }
        RowLayout {
            visible: view.screen.value.visible
            spacing: Theme.gap

            GIcon { name: "gold"; size: 20 }
            GText { widget: view.screen.value; font: Theme.bold }
            GText { text: qsTr("each"); textColor: Theme.muted }
        }
    }
}
