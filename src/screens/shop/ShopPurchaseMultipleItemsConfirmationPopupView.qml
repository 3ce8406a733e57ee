import QtQuick
import Game.shop
import Game.ui

GPopup {
    id: view
    required property ShopPurchaseMultipleItemsConfirmationPopup viewModel

    popup: viewModel
    title: viewModel.title
    firstFocus: content // The arrow keys change the tier, and Enter does not buy anything by accident.

    Column {
        id: content
        spacing: Theme.groupGap
        Keys.onLeftPressed: view.viewModel.previous.click()
        Keys.onRightPressed: view.viewModel.next.click()

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: Theme.groupGap

            GButton { anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.previous; kind: "icon"; icon.name: "chevron-left"; text: qsTr("tier_before") }
            GSlot { widget: view.viewModel.picture; enabled: false; width: 104; height: 104 }
            GButton { anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.next; kind: "icon"; icon.name: "chevron-right"; text: qsTr("tier_after") }
        }
        GText { width: content.width; widget: view.viewModel.tierNumber; font: Theme.bold; textColor: Theme.info; horizontalAlignment: Text.AlignHCenter }
        GText { width: content.width; widget: view.viewModel.description; wrapMode: Text.Wrap }
        GText { width: content.width; widget: view.viewModel.requirement; textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        GButton { width: content.width; widget: view.viewModel.buy; kind: "main" }
    }
}
