# What ./play and ./check have in common.

say()
{
    printf '\n== %s\n' "$*"
}

install_packages()
{
    local wanted missing
    wanted=$(sed 's/#.*//' packages.txt)
    # shellcheck disable=SC2086
    missing=$(comm -23 <(printf '%s\n' $wanted | sort) \
        <(dpkg-query -W -f '${db:Status-Status} ${Package}\n' $wanted 2>/dev/null | sed -n 's/^installed //p' | sort -u))
    [ -z "$missing" ] && return

    say "Installing" $missing
    local root=()
    [ "$(id -u)" = 0 ] || root=(sudo)
    "${root[@]}" apt-get update -qq || true # a broken list of somebody else's doesn't matter here
    # shellcheck disable=SC2086
    "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing && return
    say "That failed. Root can do it: apt-get install --no-install-recommends" $missing
    return 1
}

# Whoever moves or copies the project takes along a build folder that still names the old place.
is_set_up()
{
    [ -f "$1/build.ninja" ] && [ "$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$1/CMakeCache.txt")" -ef . ]
}

# build FOLDER [TARGET | -DOPTION=VALUE]...
build()
{
    local folder=$1 options=() targets=()
    shift
    for word in "$@"; do
        case "$word" in
            -D*) options+=("$word") ;;
            *) targets+=(--target "$word") ;;
        esac
    done
    say "Building in $folder"
    mkdir -p "$folder"
    (
        # Two at once would take each other's files, and headers that change later would go unnoticed. What a killed
        # build has left running counts, too.
        flock --nonblock 9 || { say "Waiting for another build there"; flock 9; }
        is_set_up "$folder" ||
            cmake --fresh -S . -B "$folder" -G Ninja -DCMAKE_CXX_COMPILER=clang++-16 "${options[@]}" --log-level=WARNING
        cmake --build "$folder" "${targets[@]}"
    ) 9<"$folder"
}
