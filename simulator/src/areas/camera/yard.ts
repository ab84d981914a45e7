/*
 * Draws the loading yard as an SVG and turns it into a JPEG. The fixed scenery is composed once,
 * when the module loads, and `yardPicture` adds the forklift and the caption for each picture.
 * `paint` hands the pixels to the encoder, which uses quality 80. The forklift's offset runs from
 * -140 to 660 in a view 640 wide, so a `part` of 0.5 puts it at 260.
 */
import { encode } from "jpeg-js";
import { paint } from "../../painter";

const each = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw(index)).join("");

/**
 * `x` and `y` are the bottom left corner, so `y` is the floor that the crate stands on. It is 30
 * high, which is why one at 232 rests on those at 262.
 */
const crate = (x: number, y: number) =>
  `<g transform="translate(${x} ${y})"><path d="M0-30h40v30H0z" fill="#c9975b"/><path d="M17-30h6v12h-6z" fill="#ecd9b6"/><path d="M0-1h40v1H0z" fill="#8a6238"/></g>`;

const gate = (index: number) => {
  // Only the middle gate is open. Its shutter is raised by 74 of 108, which leaves 34 and room for
  // two slats; a closed one has nine.
  const open = index === 1 ? 74 : 0;
  return `<g transform="translate(${64 + index * 150} 128)">
    <path d="M-6-6h116v114H-6z" fill="#2f3a4c"/><path d="M0 0h104v108H0z" fill="#151b26"/>
    ${open ? `<path d="M0 34h104v74H0z" fill="#ffd98a" opacity=".3"/>${crate(10, 108)}${crate(54, 108)}` : ""}
    <path d="M0 0h104v${108 - open}H0z" fill="#4a6fb5"/>
    ${each(Math.floor((108 - open) / 12), (slat) => `<path d="M0 ${11 + slat * 12}h104" stroke="#3a5894"/>`)}
    <text x="52" y="-13" font-size="17" text-anchor="middle" fill="#46536a">${index + 1}</text></g>`;
};

/**
 * Later shapes cover earlier ones, so this goes from back to front: sky, trees, hall, gates,
 * ground, crates.
 */
const YARD = `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="#86b4e4"/><stop offset="1" stop-color="#e2edf5"/></linearGradient>
  <linearGradient id="ground" x2="0" y2="1"><stop stop-color="#7c838d"/><stop offset="1" stop-color="#4d535d"/></linearGradient>
  <path d="M0 0h640v240H0z" fill="url(#sky)"/>
  <g fill="#5f8f63"><circle cx="560" cy="190" r="44"/><circle cx="620" cy="176" r="52" fill="#4f7f57"/><path d="M520 200h120v40H520z"/></g>
  <path d="M0 74h524v166H0z" fill="#d5dae1"/>${each(33, (rib) => `<path d="M${rib * 16} 74v166" stroke="#c3c9d2"/>`)}
  <path d="M0 62h532v14H0z" fill="#39465c"/>${each(3, gate)}
  <path d="M0 236h640v124H0z" fill="url(#ground)"/>
  ${each(4, (bay) => `<path d="M${41 + bay * 150} 240L${-90 + bay * 232} 360" stroke="#e9c750" stroke-width="3"/>`)}
  ${crate(536, 262)}${crate(578, 262)}${crate(556, 232)}`;

/**
 * Drawn around a ground line at 0, which `yardPicture` moves to 312.
 */
const FORKLIFT = `<ellipse cx="56" cy="2" rx="84" ry="6" opacity=".3"/>
  <path d="M20-44v-42h38l14 42M76-98V-8h46" fill="none" stroke="#232a36" stroke-width="5" stroke-linejoin="round"/>
  <circle cx="40" cy="-66" r="7" fill="#e8b98f"/><path d="M32-68a8 8 0 0 1 16 0z" fill="#fff"/><path d="M31-58h17v18H31z" fill="#f97316"/>
  <path d="M-4-12v-24q0-10 10-10h24l8 10h34v24z" fill="#f5b41c"/>${crate(82, -11)}${crate(82, -41)}
  <g fill="#8b939f" stroke="#1a1f29" stroke-width="7"><circle cx="14" cy="-10" r="8"/><circle cx="60" cy="-11" r="9"/></g>`;

/** The camera's view as a JPEG. While `part` goes from 0 to 1, a forklift crosses the yard. */
export const yardPicture = (part: number, caption: string): Uint8Array<ArrayBuffer> =>
  paint(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 360" font-family="Roboto">${YARD}
      <g transform="translate(${-140 + 800 * part} 312)">${FORKLIFT}</g>
      <text x="22" y="34" font-size="15" fill="#fff">${caption}</text></svg>`,
    640,
    ({ pixels: data, width, height }) => new Uint8Array(encode({ data, width, height }, 80).data),
  );
