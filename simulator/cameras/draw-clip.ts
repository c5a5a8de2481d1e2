/*
 * Draws a street scene frame by frame and turns it into video segments and still pictures. The
 * drawing functions give SVG for one moment in seconds, and `drawScene` stacks them. A browser
 * saves each frame as a picture in a temporary folder, from which ffmpeg makes both streams and
 * then the gallery. The old `clip/` is deleted only once all frames are drawn, so a browser that
 * does not start leaves it as it was.
 */
import { execFileSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright';
import { findBrowser } from '../../scripts/browser';

// Draws the clip that the cameras show: `npx tsx simulator/cameras/draw-clip.ts`. The result is
// kept in `clip/`. Needs an ffmpeg with VP9, such as Debian's.

const SECONDS = 12;
const FRAME_RATE = 10;
/**
 * 12 seconds in parts of 2 give six segments, and two pictures a second give 24. `live-stream.ts`
 * and `cameras.ts` hold these numbers on their own and must change together with them.
 */
const SEGMENT = 2;
/**
 * The shapes below have fixed coordinates for 640 by 352, so another size here would crop the
 * scene or leave a margin, not scale it.
 */
const WIDTH = 640;
const HEIGHT = 352;
/** Folder, width and quality of both streams: a lower number looks better. */
const sizes = [
  ['low', 320, 44],
  ['high', 640, 38],
] as const;

const clip = fileURLToPath(new URL('clip/', import.meta.url));

const TURN = 2 * Math.PI;
/** Swings between -1 and 1, a whole number of times in the clip, so that its end fits its start. */
const sway = (time: number, times: number) => Math.sin((time / SECONDS) * times * TURN);

/** How far something has come between two moments, from 0 to 1. */
const passed = (time: number, from: number, to: number) => (time - from) / (to - from);

function cloud(time: number, x: number, y: number, size: number): string {
  return `<g fill="#fff" opacity=".8" transform="translate(${x + 14 * sway(time, 1)} ${y}) scale(${size})">
<ellipse rx="44" ry="12"/><circle cx="-14" cy="-8" r="15"/><circle cx="10" cy="-12" r="19"/></g>`;
}

/**
 * The origin is the foot of the trunk, so `size` lets the tree grow upwards from the ground. Only
 * the crown sways, by 2 degrees, three times in the clip.
 */
function tree(time: number, x: number, y: number, size: number): string {
  return `<g transform="translate(${x} ${y}) scale(${size})"><path fill="#8a6a52" d="M-5 0L-3-60H3L5 0Z"/>
<g fill="#7f9f7c" transform="rotate(${2 * sway(time, 3)})"><circle cx="-20" cy="-66" r="25"/>
<circle cx="20" cy="-70" r="26"/><circle cy="-92" r="30"/><circle cx="-8" cy="-98" r="14" fill="#93b18f"/></g></g>`;
}

function car(time: number): string {
  // Drives from x = -90 at 0.4 s to 730 at 5 s. `passed` is not limited to 0 and 1, so before and
  // after that the car is still further outside the picture.
  const x = -90 + 820 * passed(time, 0.4, 5);
  const wheel = (at: number) =>
    `<g transform="translate(${at} 0) rotate(${x * 5})"><circle r="9" fill="#2b2521"/><circle r="4" fill="#d8cfc6"/><path stroke="#2b2521" stroke-width="1.5" d="M-4 0H4"/></g>`;
  return `<g transform="translate(${x} 198)"><path fill="#b5452a" d="M-46-4Q-48-18-34-20L-22-36Q-18-40-12-40H12Q18-40 23-35L34-21L48-17Q52-14 50-4Z"/>
<path fill="#e3eef0" d="M-26-21L-17-33Q-16-35-13-35H-3V-21ZM2-21V-35H11Q14-35 17-32L26-21Z"/>${wheel(-28)}${wheel(30)}</g>`;
}

function cat(time: number): string {
  // Walks from right to left, from x = 690 at 5.2 s to -110 at 11.6 s. The steps do not fit a
  // whole number of times into the clip, which does not show because the cat is out of view at
  // both ends.
  const x = 690 - 800 * passed(time, 5.2, 11.6);
  // Different phases keep the legs from swinging in step.
  const leg = (at: number, phase: number) =>
    `<path stroke="#4a3d35" stroke-width="6" stroke-linecap="round" d="M${at} 0l${7 * Math.sin(time * 9 + phase)} 22"/>`;
  const tail = 8 * Math.sin(time * 4);
  return `<g transform="translate(${x} ${278 + Math.abs(2 * Math.sin(time * 9))})">
<ellipse cy="24" cx="4" rx="46" ry="5" opacity=".14"/>${leg(-20, 0)}${leg(-12, 3)}${leg(22, 2)}${leg(30, 5)}
<path fill="none" stroke="#4a3d35" stroke-width="6" stroke-linecap="round" d="M34-6Q52-10 ${52 + tail}-34"/>
<rect x="-30" y="-15" width="68" height="24" rx="12" fill="#4a3d35"/>
<path fill="#4a3d35" d="M-50-16L-49-34L-40-27H-34L-25-34L-24-16Q-24-6-37-6T-50-16Z"/>
<circle cx="-43" cy="-18" r="2" fill="#f2c26b"/><circle cx="-33" cy="-18" r="2" fill="#f2c26b"/></g>`;
}

function bird(time: number): string {
  // Flies in an arc: y is 70 at both edges and 40 halfway, at 8.25 s. Outside 6 to 10.5 s the bird
  // is beyond the edges.
  const way = passed(time, 6, 10.5);
  const wing = 9 * Math.sin(time * 14);
  return `<path fill="none" stroke="#5b5049" stroke-width="3" stroke-linecap="round"
transform="translate(${-20 + 700 * way} ${70 - 30 * Math.sin(way * Math.PI)})" d="M-14 ${-wing}Q-6-5 0 0Q6-5 14 ${-wing}"/>`;
}

/**
 * Later shapes cover earlier ones. The car therefore passes behind the hedges, the gateposts and
 * the house wall, while the cat, drawn last, walks in front of everything.
 */
function drawScene(time: number): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}">
<linearGradient id="sky" x2="0" y2="1"><stop stop-color="#bcd5dd"/><stop offset="1" stop-color="#f5ead8"/></linearGradient>
<rect width="640" height="180" fill="url(#sky)"/>${cloud(time, 130, 48, 1)}${cloud(time, 420, 74, 0.7)}
<path fill="#b9ccb0" d="M0 140Q120 96 260 130T520 118T640 132V190H0Z"/>${bird(time)}
<rect y="166" width="640" height="42" fill="#8c8580"/><path stroke="#f4efea" stroke-width="3" stroke-dasharray="26 20" d="M0 187H640"/>
${car(time)}
<rect y="206" width="640" height="146" fill="#a3bd97"/>
<path fill="#e2d6c8" d="M238 206H392L560 352H70Z"/><path stroke="#cfc0af" stroke-width="2" d="M210 230H420M176 262H457M134 300H502M86 340H546M315 206V352"/>
<path fill="#6f8f6c" d="M0 190Q10 178 24 186T54 184T88 186T122 183T158 186T196 184T230 190V224H0ZM400 190Q414 180 430 186T466 184T500 190V224H400Z"/>
<path fill="#6a605a" d="M226 176H238V228H226ZM392 176H404V228H392Z"/><circle cx="232" cy="172" r="7" fill="#f2c26b"/><circle cx="398" cy="172" r="7" fill="#f2c26b"/>
${tree(time, 82, 236, 1.25)}
<path fill="#f0e4d6" d="M500 0H640V300L500 262Z"/><path fill="#d9c8b6" d="M500 0H512V265L500 262Z"/>
<path fill="#b98f74" d="M540 118L640 112V300L540 273Z"/><path stroke="#a57c62" stroke-width="3" d="M540 150L640 150M540 182L640 188M540 214L640 226M540 245L640 264"/>
${cat(time)}</svg>`;
}

const frames = mkdtempSync(join(tmpdir(), 'clip-'));
const browser = await chromium.launch({ executablePath: findBrowser() });
const page = await browser.newPage({ viewport: { width: WIDTH, height: HEIGHT } });
// Takes 120 frames, from 0 to 11.9 s. A frame at 12 s would show the swaying parts as at 0 s and
// make the repeat stutter.
for (let frame = 0; frame < SECONDS * FRAME_RATE; frame++) {
  await page.setContent(`<body style="margin:0">${drawScene(frame / FRAME_RATE)}`);
  // Three digits, to match the `%03d.png` that ffmpeg reads.
  await page.screenshot({ path: join(frames, `${String(frame).padStart(3, '0')}.png`) });
}
await browser.close();

rmSync(clip, { recursive: true, force: true });
/**
 * Runs in the target folder, so that the output names, and the `init.mp4` that ffmpeg adds for
 * fmp4 segments, end up there.
 */
const ffmpeg = (folder: string, ...options: (string | number)[]) => {
  mkdirSync(join(clip, folder), { recursive: true });
  const input = ['-loglevel', 'error', '-framerate', FRAME_RATE, '-i', join(frames, '%03d.png')];
  execFileSync('ffmpeg', [...input, ...options].map(String), { cwd: join(clip, folder) });
};
for (const [folder, width, quality] of sizes) {
  // A height of -2 keeps the proportions and gives an even number, which yuv420p needs: a width of
  // 320 makes 176.
  const picture = ['-vf', `scale=${width}:-2`, '-pix_fmt', 'yuv420p'];
  // With VP9, a bit rate of 0 lets the quality number alone decide. A key frame every 20 frames
  // falls on each cut, so each segment can last exactly 2 seconds.
  const codec = ['-c:v', 'libvpx-vp9', '-crf', quality, '-b:v', 0, '-g', SEGMENT * FRAME_RATE];
  const parts = ['-hls_time', SEGMENT, '-hls_segment_type', 'fmp4', '-hls_playlist_type', 'vod'];
  ffmpeg(folder, ...picture, ...codec, ...parts, '-hls_segment_filename', '%d.m4s', 'clip.m3u8');
  // `live-stream.ts` writes its own playlists, so only the segments and `init.mp4` are kept.
  rmSync(join(clip, folder, 'clip.m3u8'));
}
// Pictures for the gallery, two for each second.
ffmpeg('pictures', '-r', 2, '-frames:v', SECONDS * 2, '-q:v', 6, '-start_number', 0, '%d.jpg');
rmSync(frames, { recursive: true });
