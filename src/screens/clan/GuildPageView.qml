import QtQuick
import Game.clan
import Game.ui

GPage {
    id: view
    required property GuildPage viewModel

    readonly property bool inClan: viewModel.clanName.text !== ""

    page: viewModel
    header {
        title: view.inClan ? view.viewModel.clanName.text : view.viewModel.title.text
        level: view.inClan ? Theme.plainText(view.viewModel.memberCount.text) : ""
        experience: view.inClan ? Theme.plainText(view.viewModel.credits.text) : ""
    }

    ViewLayer { anchors.fill: parent; viewModel: view.viewModel.noClan }
    ViewLayer { anchors.fill: parent; viewModel: view.viewModel.clan }
    ViewLayer { anchors.fill: parent; viewModel: view.viewModel.vault }
    ViewLayer { anchors.fill: parent; viewModel: view.viewModel.quests }
    ViewLayer { anchors.fill: parent; viewModel: view.viewModel.upgrades }
    ViewLayer { anchors.fill: parent; viewModel: view.viewModel.events }
    ViewLayer { anchors.fill: parent; viewModel: view.viewModel.bosses }
    ViewLayer { anchors.fill: parent; viewModel: view.viewModel.management }
}
