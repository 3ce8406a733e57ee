# The icons come from npm and from strokes/, the fonts and their licences from Debian's packages.
set(FONTS /usr/share/fonts/truetype CACHE PATH "Where lato/Lato-Regular.ttf and the other fonts are")
set(LICENCES /usr/share/doc CACHE PATH "Where fonts-lato/copyright and fonts-vollkorn/copyright are")
set(look ${CMAKE_CURRENT_LIST_DIR})
set(icons ${CMAKE_BINARY_DIR}/icons)
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS package-lock.json ${look}/icons.txt ${look}/takeIcons.mjs)
if(${CMAKE_SOURCE_DIR}/package-lock.json IS_NEWER_THAN ${CMAKE_SOURCE_DIR}/node_modules/.package-lock.json)
    execute_process(COMMAND sh -c "$(command -v npm || echo corepack npm) ci" WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
        RESULT_VARIABLE failed)
    if(failed)
        message(FATAL_ERROR "npm could not install the icons. This takes a network.")
    endif()
endif()
execute_process(COMMAND node ${look}/takeIcons.mjs ${look}/icons.txt
    ${CMAKE_SOURCE_DIR}/node_modules/@iconify-json/game-icons/icons.json ${icons} COMMAND_ERROR_IS_FATAL ANY)
file(GLOB drawn ${icons}/*.svg)
file(GLOB strokes ${look}/strokes/*.svg)
qt_add_resources(ui icons PREFIX /icons BASE ${icons} FILES ${drawn})
qt_add_resources(ui icon_table PREFIX /icons BASE ${look} FILES ${look}/icons.txt)
qt_add_resources(ui strokes PREFIX /icons BASE ${look}/strokes FILES ${strokes})

set(lato ${FONTS}/lato/Lato-Regular.ttf ${FONTS}/lato/Lato-Medium.ttf ${FONTS}/lato/Lato-Bold.ttf
    ${FONTS}/lato/Lato-Black.ttf)
file(GLOB vollkorn ${FONTS}/vollkorn/Vollkorn-Bold.ttf ${FONTS}/vollkorn/Vollkorn-Black.ttf) # Debian 14 lacks Black.
foreach(family lato vollkorn)
    set(licence ${LICENCES}/fonts-${family}/copyright)
    set_source_files_properties(${licence} PROPERTIES QT_RESOURCE_ALIAS ${family}-licence.txt)
    # Uncompressed, the fonts are read from the program file without a copy in memory.
    qt_add_resources(ui ${family} PREFIX /fonts BASE ${FONTS}/${family} OPTIONS --no-compress
        FILES ${${family}} ${licence})
endforeach()
