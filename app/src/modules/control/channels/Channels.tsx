/*
 * Lays out the channels of a device's board, a section for each kind and one more for its lights.
 * The counts decide how many pieces are drawn; a channel's component gets the page and its number
 * and looks up its own value, so no readings pass through here. A section without children leaves
 * no trace, not even its title. When all counts are 0 and no lights are to be expected, the
 * device's live readings are shown.
 */
import { lazy, Suspense, type ReactNode } from "react";
import LookIcon from "~icons/material-symbols/visibility-outline-rounded";
import { KsAppearIn, KsCard, KsNote, KsSectionHeader, KsSkeleton } from "@/config/themes";
import { S } from "@/generated/S";
import { useCapabilities } from "@/modules/device/deviceQueries";
import { channelNameFor } from "@/utils/services/brand/channelNames";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { channelsUpTo, type Counts, type Kind } from "../board/BoardApi";
import type { Named } from "../lights/LightApi";
import { LightTile } from "../lights/LightTile";
import type { ControlPage } from "../useControlPage";
import styles from "./Channels.module.css";
import { DimmerCard } from "./DimmerCard";
import { AnalogChip, CounterRow, InputChip } from "./readouts";
import { FlagTile, OutputTile } from "./ToggleTile";

/**
 * React's lazy wants a module with a default export, so the named one is wrapped. The import
 * starts when the component is first rendered, which happens just for a board that has nothing.
 */
const LiveReadings = lazy(async () => ({
  default: (await import("@/modules/device/details/LiveReadings")).LiveReadings,
}));

/** What can be set; not what is only read. */
export const controlCount = ({ output, flag, dac }: Counts, lights: readonly Named[] = []) =>
  output + flag + dac + lights.length;

/** A skeleton of outputs, because most boards begin with those. */
export const ChannelsToCome = () => (
  <div className={styles.waiting}>
    <KsSkeleton width={84} height={18} />
    <div className={styles.tiles}>
      {Array.from({ length: 8 }, (_, index) => (
        <KsSkeleton key={index} height={115} radius={22} />
      ))}
    </div>
  </div>
);

export const Channels = ({ page, counts }: { page: ControlPage; counts: Counts }) => {
  const { device, lights, names, mayControl, row } = page;
  const capabilities = useCapabilities(device.id).data;
  // An element's key is its channel number, so a tile keeps its state when the count of its kind
  // grows.
  const each = (kind: Kind, draw: (number: number) => ReactNode) =>
    channelsUpTo(counts[kind]).map((number) => draw(number));
  // Firmware without lights may not answer at all.
  const missesLights = lights.error !== undefined && !lights.data && capabilities?.wled;
  // While the lights are loading there is neither data nor error, so this stays false and the page
  // doesn't yet claim to be empty. An empty list makes it true. So does an error, unless the
  // capabilities report wled: then lights are likely there but couldn't be read, and a retry is
  // offered in their place.
  const hasNoLights = lights.data ? lights.data.length === 0 : lights.error !== undefined && !missesLights;
  const hasNothing = hasNoLights && Object.values(counts).every((count) => count === 0);

  // People who may only look are told so just where there is something to set: a board with 4
  // inputs and no outputs, flags, dimmers or lights counts 0 and gets no note. On an empty board
  // the text about missing channels also needs row.data to be absent, while the live readings
  // appear either way.
  return (
    <>
      {!mayControl && controlCount(counts, lights.data) > 0 && <KsNote icon={LookIcon} text={S.ctLookOnly} />}
      <Section title={S.ctOutputs} index={1} layout="tiles">
        {each("output", (number) => (
          <OutputTile
            key={number}
            {...{ page, number }}
            name={channelNameFor(`do${number}`, names, undefined, S.ctOutputN(number))}
          />
        ))}
      </Section>
      <Section title={S.ctDimmers} index={2} layout="cards">
        {each("dac", (number) => (
          <DimmerCard key={number} {...{ page, number }} name={S.ctDimmerN(number)} />
        ))}
      </Section>
      <Section title={S.ctLights} index={3} layout="cards">
        {(lights.data ?? []).map((light) => (
          <LightTile key={light.id} {...{ page, light }} />
        ))}
      </Section>
      {missesLights && (
        <LoadFailed
          small
          title={S.ctLights}
          message={whyNotSwitched(lights.error, device.name)}
          onRetry={lights.reload}
        />
      )}
      <Section title={S.ctFlags} index={4} layout="tiles">
        {each("flag", (number) => (
          <FlagTile key={number} {...{ page, number }} name={S.ctFlagN(number)} />
        ))}
      </Section>
      <Section title={S.ctInputs} index={5} layout="chips">
        {each("input", (number) => (
          <InputChip
            key={number}
            {...{ page, number }}
            name={channelNameFor(`di${number}`, names, undefined, S.ctInputN(number))}
          />
        ))}
      </Section>
      <Section title={S.ctAnalogInputs} index={6} layout="chips">
        {each("adc", (number) => (
          <AnalogChip key={number} {...{ page, number }} name={`ADC ${number}`} />
        ))}
      </Section>
      <Section title={S.ctCounters} index={7} layout="rows">
        {each("counter", (number) => (
          <CounterRow key={number} {...{ page, number }} name={S.ctCounterN(number)} />
        ))}
      </Section>
      {hasNothing && !row.data && <p className={styles.nothing}>{S.ctNoChannels}</p>}
      {hasNothing && (
        <Suspense fallback={<KsSkeleton height={280} radius={22} />}>
          <LiveReadings deviceId={device.id} />
        </Suspense>
      )}
    </>
  );
};

interface SectionProps {
  title: string;
  /**
   * The section's place from top to bottom, 1 for outputs to 7 for counters, handed on to
   * KsAppearIn. The numbers are fixed, so an absent section leaves a gap and the others keep
   * theirs.
   */
  index: number;
  /** Chips and rows share one card. */
  layout: "tiles" | "cards" | "chips" | "rows";
  /**
   * Has to be an array, even for a single child, because its length decides whether the section
   * exists.
   */
  children: ReactNode[];
}

/**
 * With no children this yields false, which React renders as nothing. The layout's name is also
 * the name of the class in Channels.module.css, so a new layout needs a class there too.
 */
const Section = ({ title, index, layout, children }: SectionProps) =>
  children.length > 0 && (
    <KsAppearIn index={index}>
      <section aria-label={title}>
        <KsSectionHeader title={title} />
        {layout === "chips" || layout === "rows" ? (
          <KsCard padding={layout === "chips" ? 14 : 0} className={styles[layout]}>
            {children}
          </KsCard>
        ) : (
          <div className={styles[layout]}>{children}</div>
        )}
      </section>
    </KsAppearIn>
  );
