import QtQuick
import Game.clan
import Game.ui

GRow {
    id: view
    required property ClanRecruitmentEntry screen

    /// Only a table has all the columns.
    readonly property bool inTable: screen.category.text !== ""
    readonly property var facts: [screen.activity.text, screen.members.text].concat(
        inTable ? [screen.minimumTotalLevel.text] : [], [screen.language.text],
        inTable ? [screen.recruiting.text, screen.category.text] : [])

    widget: screen.button
    note: inTable ? "" : facts.join(" · ")
    rightPadding: inTable ? columns.width + 12 : 12
    Accessible.name: Theme.spoken([text].concat(facts))

    Rectangle { anchors.fill: parent; z: -2; radius: Theme.radius; visible: view.inTable; color: Theme.color(view.screen.background.color) }
    ClanColumns {
        id: columns
        anchors.right: parent.right
        height: parent.height
        texts: view.inTable ? view.facts : []
    }
}
