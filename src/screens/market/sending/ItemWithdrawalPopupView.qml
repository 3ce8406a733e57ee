pragma ComponentBehavior: Bound
import QtQuick
import Game.market
import Game.ui

GPopup {
    id: view
    required property ItemWithdrawalPopup screen

    popup: screen
    caption: qsTr("withdrawal_box")
    firstFocus: claimAll

    Column {
        id: content
        spacing: Theme.groupGap

        GText { width: content.width; widget: view.screen.noItems; text: qsTr("no_received_items"); textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        GButton { id: claimAll; width: content.width; widget: view.screen.claimAll; kind: "main" }
        Repeater {
            model: view.screen.senders
            RowLayer { width: content.width }
        }
        GText { width: content.width; widget: view.screen.limits; font: Theme.note; textColor: Theme.muted; wrapMode: Text.Wrap }
    }
}
