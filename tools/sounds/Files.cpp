/*
 * Writes sounds to disk, either as 16-bit WAV put together byte by byte or as Ogg Vorbis through
 * libvorbis. Both writers get their stream from Open, which makes it throw on failure, so no later
 * write is checked by hand. For Ogg, samples go into Encoder in portions, become packets, then
 * pages, and the pages go to the stream. Begin must run once before the first Pack, and the end
 * must be announced before the last one.
 */
#include "Files.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <fstream>

#include <vorbis/vorbisenc.h>

#include "Maths.h"

namespace sounds
{
namespace
{

constexpr float quality = 0.2F; // about 90 kbit a second

std::ofstream Open(const std::filesystem::path& file)
{
    std::filesystem::create_directories(file.parent_path());
    std::ofstream stream(file, std::ios::binary | std::ios::trunc);
    // Set after opening on purpose: if the file could not be opened, failbit is already set and
    // this call throws at once.
    stream.exceptions(std::ios::failbit | std::ios::badbit);
    return stream;
}

void Put(std::ostream& stream, std::uint32_t value, int bytes)
{
    // Lowest byte first, as WAV wants it: 300 in two bytes becomes 44, 1.
    for (; bytes > 0; --bytes, value >>= 8)
        stream.put(static_cast<char>(value));
}

void Put(std::ostream& stream, const ogg_page& page)
{
    stream.write(reinterpret_cast<const char*>(page.header), page.header_len);
    stream.write(reinterpret_cast<const char*>(page.body), page.body_len);
}

// The parts of an encoder, freed in the right order.
struct Encoder
{
    explicit Encoder(std::size_t channels)
    {
        vorbis_info_init(&info);
        if (vorbis_encode_init_vbr(&info, static_cast<long>(channels), rate, quality) != 0)
            throw std::runtime_error("the music can't be packed");
        vorbis_comment_init(&comment);
        vorbis_analysis_init(&state, &info);
        vorbis_block_init(&state, &block);
        // The file holds a single stream, so a fixed serial number will do, and it does not vary
        // between runs.
        ogg_stream_init(&pages, 1);
    }
    // The libvorbis structures point to one another, so a copy would point into the original and
    // free its memory twice.
    Encoder(const Encoder&) = delete;
    Encoder& operator=(const Encoder&) = delete;
    ~Encoder()
    {
        ogg_stream_clear(&pages);
        vorbis_block_clear(&block);
        vorbis_dsp_clear(&state);
        vorbis_comment_clear(&comment);
        vorbis_info_clear(&info);
    }

    void Begin(std::ostream& stream)
    {
        ogg_packet packets[3];
        vorbis_analysis_headerout(&state, &comment, &packets[0], &packets[1], &packets[2]);
        for (auto& packet : packets)
            ogg_stream_packetin(&pages, &packet);
        ogg_page page;
        // Flush, unlike pageout, also gives out pages that aren't full. The sound must start on a
        // fresh page after the headers.
        while (ogg_stream_flush(&pages, &page) != 0)
            Put(stream, page);
    }

    // Packs what it was given.
    void Pack(std::ostream& stream)
    {
        ogg_packet packet;
        ogg_page page;
        // Samples that don't fill a block yet stay in the encoder for the next call.
        while (vorbis_analysis_blockout(&state, &block) == 1)
        {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            while (vorbis_bitrate_flushpacket(&state, &packet) != 0)
                ogg_stream_packetin(&pages, &packet);
            // Only full pages come out here, until the packet marked as the last one forces out
            // the rest.
            while (ogg_stream_pageout(&pages, &page) != 0)
                Put(stream, page);
        }
    }

    vorbis_info info;
    vorbis_comment comment;
    vorbis_dsp_state state;
    vorbis_block block;
    ogg_stream_state pages;
};

} // namespace

void WriteWav(const std::filesystem::path& file, const Sound& sound)
{
    auto stream = Open(file);
    const auto channels = static_cast<std::uint32_t>(sound.size());
    // Two bytes for each sample of each channel: a second of stereo takes 176400. All channels
    // must be as long as the first.
    const auto bytes = static_cast<std::uint32_t>(sound[0].size()) * channels * 2;
    stream << "RIFF";
    // 36 is what follows this field besides the samples: 4 for "WAVE", 24 for the format part, 8
    // for the head of the data.
    Put(stream, bytes + 36, 4);
    stream << "WAVEfmt ";
    Put(stream, 16, 4);
    Put(stream, 1, 2); // plain samples
    Put(stream, channels, 2);
    Put(stream, rate, 4);
    Put(stream, rate * channels * 2, 4);
    Put(stream, channels * 2, 2);
    Put(stream, 16, 2);
    stream << "data";
    Put(stream, bytes, 4);
    // The channels alternate sample by sample. A negative value wraps in the cast, and its two low
    // bytes are the right 16-bit number: -1 becomes -32767, written as 01 80 in hex.
    for (std::size_t i = 0; i < sound[0].size(); ++i)
        for (const auto& channel : sound)
            Put(stream, static_cast<std::uint32_t>(std::lround(channel[i] * 32767)), 2);
    stream.close(); // a full disk may be noticed only now
}

void WriteOgg(const std::filesystem::path& file, const Sound& sound)
{
    auto stream = Open(file);
    Encoder encoder(sound.size());
    encoder.Begin(stream);
    constexpr std::size_t portion = 4096;
    for (std::size_t start = 0; start < sound[0].size(); start += portion)
    {
        const auto count = std::min(portion, sound[0].size() - start);
        // The buffer belongs to the encoder and must be asked for anew before each portion.
        auto** buffer = vorbis_analysis_buffer(&encoder.state, static_cast<int>(count));
        for (std::size_t side = 0; side < sound.size(); ++side)
            std::copy_n(sound[side].begin() + static_cast<std::ptrdiff_t>(start), count, buffer[side]);
        vorbis_analysis_wrote(&encoder.state, static_cast<int>(count));
        encoder.Pack(stream);
    }
    vorbis_analysis_wrote(&encoder.state, 0); // the end
    encoder.Pack(stream);
    stream.close();
}

} // namespace sounds
