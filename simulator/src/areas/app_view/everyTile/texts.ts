/*
 * Builds the zone of text tiles around the boiler pump, which is fitted with `talk` first, so that
 * its log, message, report and console have something to answer them. The headings, the note and
 * the instructions are fixed texts that need no device.
 */
import type { Devices } from "../../device/devices";
import { reading, type Tile, zone } from "../designing";
import { talk } from "./talk";

/**
 * Base64 keeps the drawing's quotes and angle brackets from ending the `src` attribute below.
 * `btoa` takes only characters up to U+00FF, so any other in the drawing would throw as the module
 * loads.
 */
const PIPES = `data:image/svg+xml;base64,${btoa(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 64" width="640" fill="none" stroke-width="5" stroke-linejoin="round">
    <path d="M0 0h320v64H0z" fill="#4a6cff" fill-opacity=".12"/><path d="M0 40h92m36 0h48V22h144" stroke="#4a6cff"/>
    <circle cx="110" cy="40" r="16" stroke="#18c8c8"/><path d="m105 32 14 8-14 8z" fill="#18c8c8"/>
    <path d="m232 12 28 20V12l-28 20z" fill="#ffb020"/>
  </svg>`,
)}`;

/**
 * The command named here has to remain one that `talk` answers.
 */
const INSTRUCTIONS = `<h2>Before you start the pump</h2>
<img src="${PIPES}" alt="The pump and its valve">
<ol><li>Open the <b>yellow valve</b> fully.</li><li>Wait for <code>2.0 bar</code> or more.</li><li>Run <code>selftest</code> in the console.</li></ol>
<blockquote>Never let it run dry.</blockquote>
<p>Questions go to <a href="mailto:service@harbour.example">the service desk</a>.</p>`;

export function textsZone(devices: Devices) {
  const pump = devices.named("KS1-2001");
  pump?.fit(talk);
  // The key has to equal the message in `talk` letter for letter, or the colour is lost without an
  // error.
  const stateMap = { "Inlet filter is due for cleaning": { color: "#FFB020" } };
  // The note without a label lies on the "Spare parts" panel on purpose: the panel starts at row 8
  // and the note at row 9, and on a phone at 23 and 24, so they have to move together. The
  // console's binding has an RPC but no channel, as it sends input and shows no signal.
  const tiles: Tile[] = [
    {
      type: "text",
      label: "Boiler pump",
      box: [0, 0, 3, 1],
      phone: [0, 0, 5, 1],
      opts: { bold: true, size: 22, align: "left" },
    },
    { type: "line", box: [3, 0, 9, 1], phone: [5, 0, 7, 1], opts: { thickness: 2 } },
    { type: "log", label: "Log", box: [0, 1, 7, 5], phone: [0, 1, 12, 5], bind: reading(pump, "log") },
    {
      type: "console",
      label: "Console",
      box: [7, 1, 5, 5],
      phone: [0, 6, 12, 5],
      bind: { deviceId: pump?.record.id, rpc: "console" },
      opts: { prompt: "$", placeholder: "Try help" },
    },
    {
      type: "message",
      label: "Last message",
      box: [0, 6, 4, 2],
      phone: [0, 11, 12, 2],
      bind: { ...reading(pump, "message"), stateMap },
      opts: { fontSize: 17 },
    },
    { type: "panel", label: "Spare parts", box: [0, 8, 4, 3], phone: [0, 23, 12, 3] },
    {
      type: "text",
      box: [0, 9, 4, 2],
      phone: [0, 24, 12, 2],
      opts: { text: "Seals and filters are in\nlocker 4, by the door.", size: 15 },
    },
    {
      type: "jsonview",
      label: "Report",
      box: [4, 6, 3, 5],
      phone: [0, 13, 12, 5],
      bind: reading(pump, "report"),
    },
    { type: "richtext", box: [7, 6, 5, 5], phone: [0, 18, 12, 5], opts: { html: INSTRUCTIONS } },
  ];
  return zone("zTexts", "Texts", tiles, { icon: "📝" });
}
