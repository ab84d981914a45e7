/*
 * Asks for the options of a history chart in a sheet and returns them through a promise. The
 * caller's current options fill the form, the fields edit a draft, and saving yields that draft as
 * the result. Nothing is stored here, so applying the options is up to the caller.
 */
import { KsChipField, KsSwitchTile, openLayer, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { useForm } from "@/widgets/form/useForm";
import type { Combine } from "./pastMath";

export interface ChartOptions {
  /**
   * "hour" and "day" regroup the loaded course, "auto" takes its steps as they are, and "reading"
   * stands for single values.
   */
  readonly every: "auto" | "reading" | "hour" | "day";
  /**
   * Without effect on single readings, so its field is hidden for "reading". Hiding it doesn't
   * reset the value.
   */
  readonly combine: Combine;
  readonly compare: boolean;
  /**
   * Without limits the switch is hidden, and the initial value is handed back as it came.
   */
  readonly showsLimits: boolean;
}

interface Props {
  initial: ChartOptions;
  hasLimits: boolean;
}

/**
 * The result can be undefined, and callers must then keep the options they have.
 */
export const askChartOptions = (props: Props): Promise<ChartOptions | undefined> =>
  openLayer<ChartOptions>((layer) => <ChartOptionsSheet layer={layer} {...props} />);

const ChartOptionsSheet = ({ layer, initial, hasLimits }: Props & { layer: LayerHandle<ChartOptions> }) => {
  const form = useForm({
    about: ["chart options"],
    fleeting: true,
    blank: initial,
    save: async (options) => options,
  });
  const { draft: options, change, field } = form;
  return (
    <FormSheet layer={layer} form={form} title={S.avChartOptions} saveLabel={S.avApply}>
      <KsChipField<ChartOptions["every"]>
        label={S.avOneValueEvery}
        options={[
          { value: "auto", label: S.avAuto },
          { value: "reading", label: S.avEveryReading },
          { value: "hour", label: S.avEveryHour },
          { value: "day", label: S.avEveryDay },
        ]}
        {...field("every")}
      />
      {options.every !== "reading" && (
        <KsChipField<Combine>
          label={S.avCombine}
          options={[
            { value: "avg", label: S.avAvg },
            { value: "min", label: S.avMin },
            { value: "max", label: S.avMax },
          ]}
          {...field("combine")}
        />
      )}
      <div>
        <KsSwitchTile
          title={S.avCompareBefore}
          contentPadding={0}
          value={options.compare}
          onChanged={(compare) => change({ compare })}
        />
        {hasLimits && (
          <KsSwitchTile
            title={S.avShowLimits}
            contentPadding={0}
            value={options.showsLimits}
            onChanged={(showsLimits) => change({ showsLimits })}
          />
        )}
      </div>
    </FormSheet>
  );
};
