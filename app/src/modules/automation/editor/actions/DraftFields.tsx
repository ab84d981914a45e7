/*
 * Shows the inputs that belong to the kind of a draft action and reports each edit as a partial
 * Draft. DraftFields answers for scenes, waits and notifications itself, and leaves the kinds that
 * command a device to CommandFields. No component here keeps a value of its own: the caller merges
 * the parts and passes the new draft down again. That is why a value outlives the input that
 * showed it.
 */
import { KsNote, KsSegmented, KsSelect, KsSlider, KsTextField } from "@/config/themes";
import { S } from "@/generated/S";
import { useSceneList } from "@/modules/scenes/useSceneList";
import { Loaded } from "@/widgets/page/Loaded";
import { DeviceField } from "@/widgets/pick/DeviceField";
import { NumberTiles } from "@/widgets/pick/NumberTiles";
import type { Draft } from "./draft";

interface Props {
  draft: Draft;
  /**
   * Takes only the members that changed, so the caller must merge them into the draft and not
   * replace it.
   */
  set: (part: Partial<Draft>) => void;
  /** How many channels of this kind there are to choose from. */
  count: number;
}

/** What the chosen kind of action asks for. */
export const DraftFields = (props: Props) => {
  const { draft, set } = props;
  // SceneField is a component of its own, so its hook loads the scene list only once this kind is
  // chosen.
  if (draft.kind === "scene") return <SceneField draft={draft} set={set} />;
  if (draft.kind === "delay")
    return (
      <KsSlider
        label={S.aeKindWait}
        value={draft.waitSeconds}
        min={1}
        max={300}
        format={S.auDurS}
        onChange={(waitSeconds) => set({ waitSeconds })}
      />
    );
  if (draft.kind === "notify")
    return (
      <>
        <KsTextField label={S.aeTitle} value={draft.title} onChange={(title) => set({ title })} />
        <KsTextField multiline label={S.aeMessage} value={draft.body} onChange={(body) => set({ body })} />
      </>
    );
  // What remains is output, dac, flag and siren. They share a device and differ in channel and
  // value.
  return <CommandFields {...props} />;
};

/**
 * A siren has no channel number and a dac has a percentage in place of the two states. The siren's
 * duration is asked for only while it is to sound, but stays in the draft when "stop" is chosen.
 */
const CommandFields = ({ draft, set, count }: Props) => {
  const { kind, device, on } = draft;
  const isSiren = kind === "siren";
  const kindOfChannel = kind === "flag" ? S.aeKindFlag : S.aeKindOutput;
  // Picking a device sets the channel back to 1. A choice of 6 could otherwise stay behind, with
  // no tile to show it, on a device with 4 channels.
  return (
    <>
      <DeviceField
        value={device?.id}
        name={device?.name}
        onChange={(picked) => set({ device: picked, index: 1 })}
      />
      {!isSiren && (
        <NumberTiles
          title={kindOfChannel}
          count={count}
          value={draft.index}
          onChange={(index) => set({ index })}
        />
      )}
      {kind === "dac" ? (
        <KsSlider
          label={S.aeValue}
          value={draft.value}
          step={5}
          format={(percent) => `${percent}%`}
          onChange={(value) => set({ value })}
        />
      ) : (
        <KsSegmented
          label={S.aeValue}
          options={[
            { value: true, label: isSiren ? S.aeSound : S.lnOn, color: "var(--ks-success)" },
            { value: false, label: isSiren ? S.aeStop : S.lnOff, color: "var(--ks-danger)" },
          ]}
          value={on}
          onChange={(chosen) => set({ on: chosen })}
        />
      )}
      {isSiren && on && (
        <KsSlider
          label={S.aeFor}
          value={draft.sirenSeconds}
          min={1}
          max={120}
          format={S.auDurS}
          onChange={(sirenSeconds) => set({ sirenSeconds })}
        />
      )}
    </>
  );
};

/**
 * The select works with ids and shows names. Until one is picked, sceneId is undefined and the
 * placeholder stands in.
 */
const SceneField = ({ draft, set }: Omit<Props, "count">) => (
  <Loaded small load={useSceneList()} empty={<KsNote text={S.aeNoScenes} />}>
    {(scenes) => (
      <KsSelect
        label={S.aeScene}
        placeholder={S.aeChooseScene}
        options={scenes.map(({ id, name }) => ({ value: id, label: name }))}
        value={draft.sceneId}
        onChange={(sceneId) => set({ sceneId })}
      />
    )}
  </Loaded>
);
