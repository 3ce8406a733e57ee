#include "ui/navigation/ContentPage.h"

ContentPage::ContentPage(ViewModel *parent, Content contentType) : ViewModel(parent), contentType(contentType)
{
    const auto info = GetPageInfo(contentType);
    icon.SetIcon(info.Icon);
    backdrop.SetIcon(info.Backdrop);
    title.SetKeyRuntime(info.NameKey);
    title.UpdateLocalization();
}
