import QtQuick
import Game.shop
import Game.ui

GPopup {
    id: view
    required property ShopPurchaseConfirmationPopup screen

    popup: screen
    title: screen.title
    firstFocus: actions.back

    Column {
        id: content
        spacing: Theme.groupGap

        Item {
            width: content.width
            height: Math.max(picture.height, texts.height)

            GIcon { id: picture; widget: view.screen.picture; size: 72 }
            Column {
                id: texts
                anchors.verticalCenter: parent.verticalCenter
                x: picture.width + Theme.groupGap
                width: parent.width - x
                spacing: Theme.gap

                GText { width: texts.width; widget: view.screen.description; wrapMode: Text.Wrap }
                GText { width: texts.width; widget: view.screen.costs; font: Theme.bold; wrapMode: Text.Wrap }
                GText { width: texts.width; widget: view.screen.clanItemCostInfo; text: qsTr("clan_item_cost_info"); tone: Theme.muted; wrapMode: Text.Wrap }
                GText { width: texts.width; widget: view.screen.owned; tone: Theme.info; wrapMode: Text.Wrap }
            }
        }
        GActions {
            id: actions
            width: content.width
            back { widget: view.screen.cancel; text: qsTr("cancel") }
            action { widget: view.screen.confirm; text: qsTr("buy") }
        }
    }
}
