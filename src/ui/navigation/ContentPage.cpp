#include "ui/navigation/ContentPage.h"

ContentPage::ContentPage(Screen *above, Content contentType) : Screen(above), contentType(contentType)
{
    const auto face = FaceOf(contentType);
    icon.SetIcon(face.Icon);
    backdrop.SetIcon(face.Backdrop);
    title.SetKeyRuntime(face.NameKey);
    title.UpdateLocalization();
}
