pragma ComponentBehavior: Bound
import QtQuick
import Game.market
import Game.ui

GPopup {
    id: view
    required property ItemWithdrawalPopup viewModel

    popup: viewModel
    caption: qsTr("withdrawal_box")
    firstFocus: claimAll

    Column {
        id: content
        spacing: Theme.groupGap

        GText { width: content.width; widget: view.viewModel.noItems; text: qsTr("no_received_items"); textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        GButton { id: claimAll; width: content.width; widget: view.viewModel.claimAll; kind: "main" }
        Repeater {
            model: view.viewModel.senders
            RowLayer { width: content.width }
        }
        GText { width: content.width; widget: view.viewModel.limits; font: Theme.note; textColor: Theme.muted; wrapMode: Text.Wrap }
    }
}
