pragma ComponentBehavior: Bound
import QtQuick
import Game.clan
import Game.ui

GPopup {
    id: view
    required property HouseInfoPopup viewModel

    popup: viewModel
    title: viewModel.title
    firstFocus: content

    component Heading: GText { font: Theme.bold; textColor: Theme.secondaryText; topPadding: Theme.gap }

    Column {
        id: content
        spacing: Theme.gap

        Row {
            spacing: Theme.groupGap

            GIcon { id: picture; widget: view.viewModel.picture; size: 84 }
            Column {
                anchors.verticalCenter: picture.verticalCenter
                width: content.width - picture.width - Theme.groupGap
                spacing: 4

                GText { width: parent.width; widget: view.viewModel.boost; wrapMode: Text.Wrap }
                VaultSpace { widget: view.viewModel.vaultSpace }
            }
        }
        Heading { text: qsTr("costs") }
        GCostLine { widget: view.viewModel.creditCost; mark: view.viewModel.creditCost.icon }
        Repeater {
            model: view.viewModel.costs
            RowLayer { width: content.width }
        }
        Heading { widget: view.viewModel.skillHeading; text: qsTr("clan_levels_needed") }
        Flow {
            width: content.width
            bottomPadding: Theme.gap
            spacing: Theme.groupGap

            Repeater {
                model: view.viewModel.skills
                RowLayer {}
            }
        }
        GButton { width: content.width; widget: view.viewModel.purchase; text: qsTr("buy"); kind: "main" }
    }
}
