import QtQuick
import Game.shop
import Game.ui

GPopup {
    id: view
    required property ShopPurchaseMultipleItemsConfirmationPopup screen

    popup: screen
    title: screen.title
    firstFocus: content // The arrow keys change the tier, and Enter does not buy anything by accident.

    Column {
        id: content
        spacing: Theme.groupGap
        Keys.onLeftPressed: view.screen.previous.click()
        Keys.onRightPressed: view.screen.next.click()

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: Theme.groupGap

            GButton { anchors.verticalCenter: parent.verticalCenter; widget: view.screen.previous; kind: "icon"; icon.name: "chevron-left"; text: qsTr("tier_before") }
            GSlot { widget: view.screen.picture; enabled: false; width: 104; height: 104 }
            GButton { anchors.verticalCenter: parent.verticalCenter; widget: view.screen.next; kind: "icon"; icon.name: "chevron-right"; text: qsTr("tier_after") }
        }
        GText { width: content.width; widget: view.screen.tierNumber; font: Theme.bold; textColor: Theme.info; horizontalAlignment: Text.AlignHCenter }
        GText { width: content.width; widget: view.screen.description; wrapMode: Text.Wrap }
        GText { width: content.width; widget: view.screen.requirement; textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        GButton { width: content.width; widget: view.screen.buy; kind: "main" }
    }
}
