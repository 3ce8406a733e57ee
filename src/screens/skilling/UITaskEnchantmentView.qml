pragma ComponentBehavior: Bound
import QtQuick
import Game.skilling
import Game.ui

/// A task's tile with a list of enchantment scrolls. Only the scrolls can be clicked, not the tile itself.
GSurface {
    id: view
    required property UITaskEnchantment viewModel

    readonly property int visibleRows: Math.max(2, Math.min(4, rows.count))
    readonly property color tint: Theme.color(viewModel.usability.color || "neutral")

    component Level: Row {
        id: level
        required property string skill
        required property Widget widget

        spacing: 4
        GIcon { name: "SkillTaskIcons/" + level.skill; size: 18; GHint { text: qsTr(level.skill.toLowerCase()) } }
        GText { widget: level.widget; font: Theme.note; color: Theme.muted; Accessible.name: Theme.accessibleName([qsTr(level.skill.toLowerCase()), text]) }
    }

    implicitWidth: 200
    implicitHeight: list.y + visibleRows * 44 + 12
    topColor: Qt.tint(Qt.lighter(Theme.raised, 1.13), Qt.alpha(tint, 0.12))
    bottomColor: Qt.darker(Theme.raised, 1.08)
    borderColor: Theme.line
    borderWidth: 1
    radius: Theme.tileRadius

    Accessible.role: Accessible.Grouping
    Accessible.name: viewModel.button.text

    GIcon { x: 12; y: 12; widget: view.viewModel.icon; size: 50 }
    Column {
        anchors { right: parent.right; rightMargin: 12 }
        y: 14
        spacing: 6

        Level { anchors.right: parent.right; skill: "Enchanting"; widget: view.viewModel.enchantmentLevelRequirement }
        Level { anchors.right: parent.right; skill: "Magic"; widget: view.viewModel.magicLevelRequirement }
    }
    Column {
        id: texts
        x: 12
        y: 70
        width: parent.width - 24
        spacing: 2

        GText { width: parent.width; widget: view.viewModel.button; font: Theme.largeBold; shrinkToFit: true }
        GText { width: parent.width; widget: view.viewModel.info; font: Theme.note; textColor: Theme.info }
        GText { width: parent.width; widget: view.viewModel.itemRequirement; font: Theme.note; textColor: Theme.muted; wrapMode: Text.Wrap; maximumLineCount: 2 }
    }
    GText {
        anchors { left: texts.left; right: texts.right; top: texts.bottom; topMargin: 16 }
        widget: view.viewModel.noEnchantmentScrolls
        font: Theme.note
        textColor: Theme.secondaryText
        wrapMode: Text.Wrap
    }
    GScroll {
        id: list
        x: 6
        y: texts.y + texts.height + 8
        width: parent.width - 12
        height: parent.height - y - 8

        Column {
            Repeater {
                id: rows
                model: view.viewModel.scrolls
                RowLayer { width: list.width }
            }
        }
    }
}
