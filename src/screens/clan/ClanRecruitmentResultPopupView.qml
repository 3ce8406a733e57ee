pragma ComponentBehavior: Bound
import QtQuick
import Game.clan
import Game.ui

/// Description on the left, members in the middle, skills and upgrades on the right.
GPopup {
    id: view
    required property ClanRecruitmentResultPopup viewModel

    popup: viewModel
    frameWidth: 960
    title: viewModel.title
    firstFocus: apply

    component Heading: GText { width: parent.width; font: Theme.bold; textColor: Theme.info }
    component DetailText: GText { width: parent.width; wrapMode: Text.Wrap }

    Item {
        id: content
        implicitHeight: Math.min(view.maxContentHeight, 500)

        Item {
            id: details
            width: Math.min(270, parent.width * 0.29)
            height: parent.height

            GScroll {
                width: parent.width
                height: parent.height - apply.height - Theme.gap

                Column {
                    spacing: 6

                    Row {
                        width: parent.width
                        spacing: 12

                        GIcon { id: house; widget: view.viewModel.housePicture; size: 52 }
                        GText {
                            anchors.verticalCenter: parent.verticalCenter
                            width: parent.width - (house.visible ? house.width + 12 : 0)
                            widget: view.viewModel.house
                            font: Theme.bold
                            wrapMode: Text.Wrap
                        }
                    }
                    DetailText { widget: view.viewModel.activityScore }
                    DetailText { widget: view.viewModel.recruiting }
                    DetailText { widget: view.viewModel.language }
                    DetailText { widget: view.viewModel.category }
                    DetailText { widget: view.viewModel.minimumTotalLevel }
                    DetailText { widget: view.viewModel.message; textColor: Theme.secondaryText; topPadding: 6 }
                }
            }
            GButton { id: apply; anchors.bottom: parent.bottom; width: parent.width; widget: view.viewModel.apply; kind: "main"; text: qsTr("apply") }
        }
        Item {
            id: members
            x: details.width + 24
            width: Math.min(250, parent.width * 0.23)
            height: parent.height

            Heading { id: memberHeading; text: qsTr("members") }
            GList {
                y: memberHeading.height + Theme.gap
                width: parent.width
                height: parent.height - y
                model: view.viewModel.members
                Accessible.name: qsTr("members")
            }
        }
        Item {
            x: members.x + members.width + 24
            width: parent.width - x
            height: parent.height

            Heading { id: levels; widget: view.viewModel.totalLevel }
            Grid {
                id: skills
                width: parent.width
                y: levels.height + Theme.gap
                columns: 5
                spacing: 6

                Repeater {
                    model: view.viewModel.skills
                    RowLayer { width: Math.floor((skills.width + skills.spacing) / skills.columns) - skills.spacing }
                }
            }
            Heading { id: upgradeHeading; y: skills.y + skills.height + Theme.groupGap; widget: view.viewModel.upgradeCount }
            GList {
                id: upgrades
                y: upgradeHeading.y + upgradeHeading.height + Theme.gap
                width: parent.width
                height: parent.height - y
                spacing: 4
                model: view.viewModel.upgrades
                delegate: RowLayer { width: upgrades.availableWidth }
                Accessible.name: qsTr("upgrades")
            }
        }
    }
}
