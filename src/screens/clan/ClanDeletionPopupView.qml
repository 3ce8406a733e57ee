import QtQuick
import QtQuick.Layouts
import Game.clan
import Game.ui

GPopup {
    id: view
    required property ClanDeletionPopup viewModel

    popup: viewModel
    caption: qsTr("clan_deletion")
    firstFocus: abort

    ColumnLayout {
        spacing: Theme.groupGap

        GText { widget: view.viewModel.remainingTime; wrapMode: Text.Wrap; Layout.fillWidth: true }
        RowLayout {
            spacing: 12

            GButton { id: abort; widget: view.viewModel.abort; text: qsTr("keep_the_clan"); Layout.fillWidth: true; Layout.preferredWidth: 1 }
            GButton { widget: view.viewModel.deleteClan; kind: "danger"; text: qsTr("delete_clan"); Layout.fillWidth: true; Layout.preferredWidth: 1 }
        }
    }
}
