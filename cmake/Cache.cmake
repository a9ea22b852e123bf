# Compiles through ccache, set up so that clones in different folders share their results. That holds as long
# as no definition and no generated source names the clone's folder.
find_program(CCACHE ccache)
if(CCACHE)
    get_filename_component(clone ${CMAKE_CURRENT_LIST_DIR} DIRECTORY)
    set(CMAKE_CXX_COMPILER_LAUNCHER env
        CCACHE_BASEDIR=${clone}
        CCACHE_NOHASHDIR=1
        CCACHE_DEPEND=1
        CCACHE_PCH_EXTSUM=1
        CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime,locale
        CCACHE_MAXSIZE=15G
        ${CCACHE})
    add_compile_options(-fdebug-prefix-map=${clone}=.)
endif()
