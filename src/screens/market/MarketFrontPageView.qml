pragma ComponentBehavior: Bound
import QtQuick
import Game.market
import Game.ui

GScroll {
    id: view
    required property MarketFrontPage viewModel

    component Heading: GText { font: Theme.panelTitle; Accessible.role: Accessible.Heading }

    Column {
        id: content

        readonly property int innerWidth: view.availableWidth - 2 * padding

        padding: 4
        spacing: 12

        Flow {
            width: content.innerWidth
            spacing: Theme.gap

            GButton { widget: view.viewModel.createBuyOffer; text: qsTr("create_buy_offer") }
            GButton { widget: view.viewModel.createSellOffer; text: qsTr("create_sell_offer") }
            GButton { widget: view.viewModel.search; icon.name: "search"; text: qsTr("search_prices") }
            GButton { widget: view.viewModel.tradingHistory; icon.name: "statistics"; text: qsTr("trading_history") }
            ViewLayer { viewModel: view.viewModel.shops }
        }
        Item {
            width: content.innerWidth
            height: 44

            Heading { anchors.verticalCenter: parent.verticalCenter; text: qsTr("your_offers") }
            GButton { anchors.right: parent.right; widget: view.viewModel.collectAll; text: qsTr("collect_everything") }
        }
        Grid {
            id: offers
            width: content.innerWidth
            columns: 4
            spacing: Theme.gap

            Repeater {
                model: view.viewModel.offers
                RowLayer { width: Math.floor((offers.width + offers.spacing) / offers.columns) - offers.spacing }
            }
        }
        Heading { text: qsTr("most_traded") }
        GText { widget: view.viewModel.nothingTraded; text: qsTr("nothing_traded_today"); textColor: Theme.muted }
        Grid {
            id: hotItems
            visible: !view.viewModel.nothingTraded.visible
            width: content.innerWidth
            columns: Theme.phone ? 5 : 9
            spacing: Theme.gap

            Repeater {
                model: view.viewModel.hotItems
                RowLayer { width: Math.floor((hotItems.width + hotItems.spacing) / hotItems.columns) - hotItems.spacing }
            }
        }
    }
}
