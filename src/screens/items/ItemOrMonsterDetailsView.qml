import QtQuick
import QtQuick.Layouts
import Game.items
import Game.ui

RowLayout {
    id: view
    required property ItemOrMonsterDetails viewModel

    property int slotSize: 64
    property bool showsName: true ///< false if the name is already shown elsewhere, for example in a title

    spacing: 16

    GSlot {
        widget: view.viewModel.image
        enabled: false // excludes the picture from the Tab order
        implicitWidth: view.slotSize
        implicitHeight: view.slotSize
        Layout.alignment: Qt.AlignTop
    }
    ColumnLayout {
        spacing: Theme.gap
        Layout.alignment: Qt.AlignTop

        GText { visible: view.showsName; widget: view.viewModel.nameText; font: Theme.largeBold; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GText { widget: view.viewModel.description; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GText { widget: view.viewModel.bonuses; textColor: Theme.info; wrapMode: Text.Wrap; Layout.fillWidth: true }
        RowLayout {
            visible: view.viewModel.value.visible
            spacing: Theme.gap

            GIcon { name: "gold"; size: 20 }
            GText { widget: view.viewModel.value; font: Theme.bold }
            GText { text: qsTr("each"); textColor: Theme.muted }
        }
    }
}
