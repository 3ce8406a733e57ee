#include "ui/navigation/ContentPage.h"

ContentPage::ContentPage(Screen *parent, Content contentType) : Screen(parent), contentType(contentType)
{
    const auto face = GetPageInfo(contentType);
    icon.SetIcon(face.Icon);
    backdrop.SetIcon(face.Backdrop);
    title.SetKeyRuntime(face.NameKey);
    title.UpdateLocalization();
}
