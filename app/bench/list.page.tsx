import { TenantId, type Tenant } from "@kestrin/client";
import { createRoot } from "react-dom/client";
import "@/config/themes/tokens.css";
import "@/config/themes/base.css";
import { KsCard } from "@/config/themes";
import { ContactCard } from "@/core/entity/ContactCard";
import { EndlessList } from "@/widgets/EndlessList";

const companies = Array.from({ length: 10_000 }, (_, index): Tenant => ({
  id: TenantId(String(index)),
  title: `Company ${index}`,
  createdTime: Date.UTC(2025, 0, 1) + index * 60_000,
  email: `office@company-${index}.example`,
  ...(index % 3 ? { country: "India", city: "Chennai" } : {}),
}));

export const show = () =>
  createRoot(document.body.appendChild(document.createElement("main"))).render(
    <EndlessList items={companies}>
      {(company) => (
        <KsCard padding={0} onTap={() => undefined}>
          <ContactCard contact={company} />
        </KsCard>
      )}
    </EndlessList>,
  );

export interface Scrolled {
  frames: number;
  dropped: number;
  /** Most rows that were in the page at once. */
  rows: number;
}

const frameTime = 1000 / 60;
const stretches = 5;
/** As a quick flick moves a list on a phone. */
const pixelsPerMillisecond = 3;

/** From top to bottom in stretches of two seconds, spread over the whole list. */
export async function scrollThrough(): Promise<Scrolled> {
  const result: Scrolled = { frames: 0, dropped: 0, rows: 0 };
  const nextFrame = () => new Promise<number>((resolve) => requestAnimationFrame(resolve));
  for (let stretch = 0; stretch < stretches; stretch++) {
    window.scrollTo(0, (document.documentElement.scrollHeight / stretches) * stretch);
    // Nobody jumps like this: what it costs doesn't count.
    await new Promise((resolve) => setTimeout(resolve, 300));
    let last = await nextFrame();
    const end = last + 2000;
    while (last < end) {
      const now = await nextFrame();
      window.scrollBy(0, pixelsPerMillisecond * (now - last));
      const missed = Math.max(0, Math.round((now - last) / frameTime) - 1);
      result.frames += 1 + missed;
      result.dropped += missed;
      result.rows = Math.max(result.rows, document.querySelectorAll("main button").length);
      last = now;
    }
  }
  return result;
}
