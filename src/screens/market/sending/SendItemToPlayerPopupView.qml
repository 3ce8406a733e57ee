pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.market
import Game.ui

GPopup {
    id: view
    required property SendItemToPlayerPopup viewModel

    /// A caption with a list of player names to click.
    component Names: Column {
        id: names
        required property string caption
        required property var model

        visible: repeater.count > 0
        spacing: 6
        Layout.fillWidth: true

        GText { text: names.caption; font: Theme.smallBold; color: Theme.muted }
        Flow {
            width: names.width
            spacing: Theme.gap

            Repeater { id: repeater; model: names.model; RowLayer {} }
        }
    }

    popup: viewModel
    title: viewModel.title
    firstFocus: username

    ColumnLayout {
        spacing: Theme.groupGap

        RowLayout {
            spacing: Theme.groupGap

            GSlot { widget: view.viewModel.picture; enabled: false; implicitWidth: 72; implicitHeight: 72; Accessible.ignored: true }
            GAmountPicker { widget: view.viewModel.amount; Layout.fillWidth: true }
        }
        RowLayout {
            spacing: Theme.gap

            GField { id: username; widget: view.viewModel.username; label: qsTr("receiver"); Layout.fillWidth: true }
            GButton { widget: view.viewModel.removePlayer; kind: "icon"; icon.name: "trash-can"; text: qsTr("forget_player"); Layout.alignment: Qt.AlignBottom }
        }
        GButton { widget: view.viewModel.send; icon.name: "send"; text: qsTr("send"); kind: "main"; Layout.fillWidth: true }
        Names { caption: qsTr("players_sent_items_to"); model: view.viewModel.previousPlayers }
        Names { caption: qsTr("players_known"); model: view.viewModel.suggestions }
    }
}
