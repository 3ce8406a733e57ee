import QtQuick
import Game.market
import Game.ui

GRow {
    required property PlayerShopEntry screen

    widget: screen.shopOwner
    note: Theme.plainText(screen.listingText.text)
}
