pragma ComponentBehavior: Bound
import QtQuick
import Game.market
import Game.ui

GPopup {
    id: view
    required property ViewPlayerShopPopup screen

    popup: screen
    title: screen.title

    Column {
        id: content

        GText { width: content.width; widget: view.screen.empty; text: qsTr("shop_is_empty"); textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        Repeater {
            model: view.screen.places
            RowLayer { width: content.width }
        }
    }
}
