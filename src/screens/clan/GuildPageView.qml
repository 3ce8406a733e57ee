import QtQuick
import Game.clan
import Game.ui

GPage {
    id: view
    required property GuildPage screen

    readonly property bool inClan: screen.clanName.text !== ""

    page: screen
    header {
        title: view.inClan ? view.screen.clanName.text : view.screen.title.text
        level: view.inClan ? Theme.plainText(view.screen.memberCount.text) : ""
        experience: view.inClan ? Theme.plainText(view.screen.credits.text) : ""
    }

    ScreenLayer { anchors.fill: parent; screen: view.screen.noClan }
    ScreenLayer { anchors.fill: parent; screen: view.screen.clan }
    ScreenLayer { anchors.fill: parent; screen: view.screen.vault }
    ScreenLayer { anchors.fill: parent; screen: view.screen.quests }
    ScreenLayer { anchors.fill: parent; screen: view.screen.upgrades }
    ScreenLayer { anchors.fill: parent; screen: view.screen.events }
    ScreenLayer { anchors.fill: parent; screen: view.screen.bosses }
    ScreenLayer { anchors.fill: parent; screen: view.screen.management }
}
