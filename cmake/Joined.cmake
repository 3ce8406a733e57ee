# Most of the time that a source takes to compile goes into the headers that it reads. So several are compiled
# as one file: always six tests of a folder, which is four times as fast, and a dozen sources of the game where
# JOINED is on, which halves the first build.

# These tests use short names that another test of their folder has for something else, bring classes for moc,
# or belong to a fuzzer as well.
set(compiled_alone
    app/DesktopTest data/HolidayEventRulesTest data/ItemUseTest data/RaidRulesTest data/SettingsManagerTest
    data/TaskCompletionTest messages/AllMessages screens/inventory/ItemTileTest screens/skilling/UITaskTest
    server/ClanEventsTest server/FightsTest server/GroupFightsTest server/PracticeWorldTest
    server/TradeTotalsTest state/ClanEventPartyTest state/FightManagerTest state/GroupFightTest
    state/GroupOffersTest state/PlayerPotionsTest state/PlayerQuestsTest stories/combat/GroupScreenshots
    stories/combat/GroupFightStory stories/inventory/InventoryScreensStory
    stories/inventory/InventorySyncStory stories/items/ScrollsStory stories/settings/SettingsStory
    stories/skilling/SkillingStory ui/PopupPicturesTest)
list(TRANSFORM compiled_alone REPLACE "(.+)" "tests/\\1.cpp")
list(APPEND compiled_alone src/engine/Application.cpp src/engine/Deployments.cpp) # with options of their own
list(APPEND compiled_alone src/session/ExpectedResponses.cpp) # calls every message by a name that is its struct's, too

# join(target most): compiles the target's sources by folders, up to so many as one file.
function(join target most)
    get_target_property(sources ${target} SOURCES)
    # Not as a pattern: a folder may be called "c++".
    string(REPLACE ";${CMAKE_SOURCE_DIR}/" ";" sources ";${sources}")
    list(FILTER sources INCLUDE REGEX "^(server|src|tests)/.*\\.cpp$")
    list(REMOVE_ITEM sources ${compiled_alone})
    list(SORT sources)
    set(number 0)
    while(sources)
        list(GET sources 0 first)
        get_filename_component(folder ${first} DIRECTORY)
        set(lines "")
        set(count 0)
        while(sources AND count LESS most)
            list(GET sources 0 source)
            get_filename_component(its_folder ${source} DIRECTORY)
            if(NOT its_folder STREQUAL folder)
                break()
            endif()
            list(POP_FRONT sources)
            string(APPEND lines "#include \"${source}\"\n")
            set_source_files_properties(${source} PROPERTIES HEADER_FILE_ONLY ON)
            math(EXPR count "${count} + 1")
        endwhile()
        set(joined ${CMAKE_BINARY_DIR}/joined/${target}_${number}.cpp)
        file(CONFIGURE OUTPUT ${joined} CONTENT "${lines}")
        set_source_files_properties(${joined} PROPERTIES SKIP_AUTOGEN ON)
        target_sources(${target} PRIVATE ${joined})
        math(EXPR number "${number} + 1")
    endwhile()
endfunction()
