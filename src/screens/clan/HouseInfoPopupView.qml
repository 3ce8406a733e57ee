pragma ComponentBehavior: Bound
import QtQuick
import Game.clan
import Game.ui

GPopup {
    id: view
    required property HouseInfoPopup screen

    popup: screen
    title: screen.title
    firstFocus: content

    component Heading: GText { font: Theme.bold; textColor: Theme.secondaryText; topPadding: Theme.gap }

    Column {
        id: content
        spacing: Theme.gap

        Row {
            spacing: Theme.groupGap

            GIcon { id: picture; widget: view.screen.picture; size: 84 }
            Column {
                anchors.verticalCenter: picture.verticalCenter
                width: content.width - picture.width - Theme.groupGap
                spacing: 4

                GText { width: parent.width; widget: view.screen.boost; wrapMode: Text.Wrap }
                VaultSpace { widget: view.screen.vaultSpace }
            }
        }
        Heading { text: qsTr("costs") }
        GCostLine { widget: view.screen.creditCost; mark: view.screen.creditCost.icon }
        Repeater {
            model: view.screen.costs
            RowLayer { width: content.width }
        }
        Heading { widget: view.screen.skillHeading; text: qsTr("clan_levels_needed") }
        Flow {
            width: content.width
            bottomPadding: Theme.gap
            spacing: Theme.groupGap

            Repeater {
                model: view.screen.skills
                RowLayer {}
            }
        }
        GButton { width: content.width; widget: view.screen.purchase; text: qsTr("buy"); kind: "main" }
    }
}
