# Most of the time that a test takes to compile goes into the headers that it reads. So up to six tests of a
# folder are compiled as one file, which is four times as fast.

# These use short names that another test of their folder has for something else, bring classes for moc, or
# belong to a fuzzer as well.
set(compiled_alone
    app/DesktopTest data/HolidayEventRulesTest data/ItemUseTest data/RaidRulesTest data/SettingsManagerTest
    data/TaskCompletionTest messages/AllMessages screens/inventory/ItemTileTest screens/skilling/UITaskTest
    server/ClanEventsTest server/FightsTest server/GroupFightsTest server/PracticeWorldTest
    server/TradeTotalsTest state/ClanEventPartyTest state/FightManagerTest state/GroupFightTest
    state/GroupOffersTest state/PlayerPotionsTest state/PlayerQuestsTest stories/combat/GroupCauses
    stories/combat/GroupFightStory stories/inventory/InventoryScreensStory
    stories/inventory/InventorySyncStory stories/items/ScrollsStory stories/settings/SettingsStory
    stories/skilling/SkillingStory ui/PopupPicturesTest)
list(TRANSFORM compiled_alone REPLACE "(.+)" "tests/\\1.cpp")

# join_tests(target): compiles the target's tests by folders.
function(join_tests target)
    get_target_property(tests ${target} SOURCES)
    list(TRANSFORM tests REPLACE "^${CMAKE_SOURCE_DIR}/" "")
    list(REMOVE_ITEM tests ${compiled_alone})
    list(SORT tests)
    set(number 0)
    while(tests)
        list(GET tests 0 first)
        get_filename_component(folder ${first} DIRECTORY)
        set(lines "")
        set(count 0)
        while(tests AND count LESS 6)
            list(GET tests 0 test)
            get_filename_component(its_folder ${test} DIRECTORY)
            if(NOT its_folder STREQUAL folder)
                break()
            endif()
            list(POP_FRONT tests)
            string(APPEND lines "#include \"${test}\"\n")
            set_source_files_properties(${test} PROPERTIES HEADER_FILE_ONLY ON)
            math(EXPR count "${count} + 1")
        endwhile()
        set(joined ${CMAKE_BINARY_DIR}/joined/${target}_${number}.cpp)
        file(CONFIGURE OUTPUT ${joined} CONTENT "${lines}")
        set_source_files_properties(${joined} PROPERTIES SKIP_AUTOGEN ON)
        target_sources(${target} PRIVATE ${joined})
        math(EXPR number "${number} + 1")
    endwhile()
endfunction()
