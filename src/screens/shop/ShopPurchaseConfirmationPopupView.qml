import QtQuick
import Game.shop
import Game.ui

GPopup {
    id: view
    required property ShopPurchaseConfirmationPopup viewModel

    popup: viewModel
    title: viewModel.title
    firstFocus: actions.back
    footer: GActions {
        id: actions
        back { widget: view.viewModel.cancel; text: qsTr("cancel") }
        action { widget: view.viewModel.confirm; text: qsTr("buy") }
    }

    Column {
        id: content
        spacing: Theme.phone ? Theme.gap : Theme.groupGap // Leaves more space for the buttons on a phone.

        ViewLayer { width: content.width; viewModel: view.viewModel.info }
        Item {
            width: content.width
            height: Math.max(picture.visible ? picture.height : 0, texts.height)

            GIcon { id: picture; visible: !view.viewModel.info.active; widget: view.viewModel.picture; size: 72 }
            Column {
                id: texts
                anchors.verticalCenter: parent.verticalCenter
                x: picture.visible ? picture.width + Theme.groupGap : 0
                width: parent.width - x
                spacing: Theme.gap

                GText { width: texts.width; widget: view.viewModel.description; wrapMode: Text.Wrap }
                Flow {
                    width: texts.width
                    spacing: Theme.gap

                    GText { width: Math.min(implicitWidth, texts.width); rightPadding: Theme.gap; widget: view.viewModel.costs; font: Theme.bold; wrapMode: Text.Wrap }
                    GText { width: Math.min(implicitWidth, texts.width); widget: view.viewModel.owned; textColor: Theme.info; wrapMode: Text.Wrap }
                }
                GText { width: texts.width; widget: view.viewModel.clanItemCostInfo; text: qsTr("clan_item_cost_info"); textColor: Theme.muted; wrapMode: Text.Wrap }
            }
        }
        GAmountPicker { width: content.width; widget: view.viewModel.amount }
    }
}
