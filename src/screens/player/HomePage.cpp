#include "screens/player/HomePage.h"

HomePage::HomePage(Screen *above) : ContentPage(above, Content::HomePage)
{
    for (const auto &member : MembersOf<Skill>().All())
        if (const auto skill = Skill(member.value); skill != Skill::None)
            skills.Add(skill);
}
