pragma ComponentBehavior: Bound
import QtQuick
import Game.market
import Game.ui

GScroll {
    id: view
    required property MarketFrontPage screen

    component Heading: GText { font: Theme.panelTitle; Accessible.role: Accessible.Heading }

    Column {
        id: content

        readonly property int innerWidth: view.availableWidth - 2 * padding

        padding: 4
        spacing: 12

        Flow {
            width: content.innerWidth
            spacing: Theme.gap

            GButton { widget: view.screen.createBuyOffer; text: qsTr("create_buy_offer") }
            GButton { widget: view.screen.createSellOffer; text: qsTr("create_sell_offer") }
            GButton { widget: view.screen.search; icon.name: "search"; text: qsTr("search_prices") }
            GButton { widget: view.screen.tradingHistory; icon.name: "statistics"; text: qsTr("trading_history") }
            ScreenLayer { screen: view.screen.shops }
        }
        Item {
            width: content.innerWidth
            height: 44

            Heading { anchors.verticalCenter: parent.verticalCenter; text: qsTr("your_offers") }
            GButton { anchors.right: parent.right; widget: view.screen.collectAll; text: qsTr("collect_everything") }
        }
        Grid {
            id: offers
            width: content.innerWidth
            columns: 4
            spacing: Theme.gap

            Repeater {
                model: view.screen.offers
                RowLayer { width: Math.floor((offers.width + offers.spacing) / offers.columns) - offers.spacing }
            }
        }
        Heading { text: qsTr("most_traded") }
        GText { widget: view.screen.nothingTraded; text: qsTr("nothing_traded_today"); textColor: Theme.muted }
        Grid {
            id: hotItems
            visible: !view.screen.nothingTraded.visible
            width: content.innerWidth
            columns: Theme.phone ? 5 : 9
            spacing: Theme.gap

            Repeater {
                model: view.screen.hotItems
                RowLayer { width: Math.floor((hotItems.width + hotItems.spacing) / hotItems.columns) - hotItems.spacing }
            }
        }
    }
}
