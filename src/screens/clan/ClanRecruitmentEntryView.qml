import QtQuick
import Game.clan
import Game.ui

GRow {
    id: view
    required property ClanRecruitmentEntry viewModel

    /// True for a row of the search results, which shows more values than the summary on the clan page.
    readonly property bool inTable: viewModel.category.text !== ""
    readonly property var values: inTable
        ? [viewModel.activity.text, viewModel.members.text, viewModel.minimumTotalLevel.text, viewModel.language.text, viewModel.recruiting.text, viewModel.category.text]
        : [viewModel.activity.text, viewModel.members.text, viewModel.language.text]

    widget: viewModel.button
    note: !inTable ? values.join(" · ") : Theme.phone ? " " : ""
    rightPadding: inTable && !Theme.phone ? columns.width + 12 : 12
    Accessible.name: Theme.accessibleName([text, values.join(", ")])

    Rectangle { anchors.fill: parent; z: -2; radius: Theme.radius; visible: view.inTable; color: Theme.color(view.viewModel.background.color) }
    ClanColumns {
        id: columns
        anchors.right: parent.right
        y: parent.height - height
        height: Theme.phone ? 24 : parent.height
        texts: view.inTable ? view.values : []
    }
}
