pragma ComponentBehavior: Bound
import QtQuick
import Game.skilling
import Game.ui

UITaskView {
    id: view

    readonly property UITaskPlundering plunderingTask: viewModel as UITaskPlundering

    GText { width: parent.width; widget: view.plunderingTask.successChance; font: Theme.noteBold; color: view.mutedColor }
    Item {
        width: parent.width
        height: 32

        Row {
            anchors.verticalCenter: parent.verticalCenter
            spacing: 6

            Repeater {
                model: view.plunderingTask.helpfulSkills

                GIcon {
                    id: advantage
                    required property string modelData

                    name: "SkillTaskIcons/" + modelData
                    size: 22
                    opacity: view.isUnavailable ? 0.55 : 1

                    GHint { text: qsTr(advantage.modelData.toLowerCase()) }
                }
            }
        }
        Row {
            // Aligns the icons with the right edge of the texts.
            anchors { right: parent.right; rightMargin: -11 }

            GButton { height: 32; widget: view.plunderingTask.infoButton; kind: "icon"; icon.name: "progression" }
            GButton { height: 32; widget: view.plunderingTask.lootButton; kind: "icon"; icon.name: "swap-bag" }
        }
    }
}
