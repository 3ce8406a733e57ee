import QtQuick
import Game.clan
import Game.ui

GRow {
    id: view
    required property ClanRecruitmentEntry screen

    /// True for a row of the search results, which shows more values than the summary on the clan page.
    readonly property bool inTable: screen.category.text !== ""
    readonly property var values: inTable
        ? [screen.activity.text, screen.members.text, screen.minimumTotalLevel.text, screen.language.text, screen.recruiting.text, screen.category.text]
        : [screen.activity.text, screen.members.text, screen.language.text]

    widget: screen.button
    note: !inTable ? values.join(" · ") : Theme.phone ? " " : ""
    rightPadding: inTable && !Theme.phone ? columns.width + 12 : 12
    Accessible.name: Theme.accessibleName([text, values.join(", ")])

    Rectangle { anchors.fill: parent; z: -2; radius: Theme.radius; visible: view.inTable; color: Theme.color(view.screen.background.color) }
    ClanColumns {
        id: columns
        anchors.right: parent.right
        y: parent.height - height
        height: Theme.phone ? 24 : parent.height
        texts: view.inTable ? view.values : []
    }
}
