import { useId, useRef, type CSSProperties, type ReactNode } from "react";
import styles from "./KsPressable.module.css";
import { useLongPress } from "./useLongPress";
import { useOneNode } from "./useOneNode";

export interface Pressing {
  onTap?: (() => void) | undefined;
  onLongPress?: (() => void) | undefined;
  /** What a screen reader calls it; the text inside unless given. */
  label?: string | undefined;
  /** Set if the content has buttons, switches or links of its own, which then get their taps. */
  withControls?: boolean | undefined;
}

interface Props extends Pressing {
  children: ReactNode;
  /** For what opens another place that has no address. */
  role?: "link" | undefined;
  /** Size while pressed. */
  scale?: number;
  className?: string | undefined;
  style?: CSSProperties | undefined;
}

type Press = ReturnType<typeof useLongPress>;

/** The button is behind the content, because a button can't contain another one. */
const Behind = ({
  label,
  role,
  press,
  children,
}: Pick<Props, "label" | "role" | "children"> & { press: Press }) => {
  const button = useRef<HTMLButtonElement>(null);
  const content = useRef<HTMLDivElement>(null);
  useOneNode(button, content, label);
  return (
    <>
      <button
        ref={button}
        type="button"
        role={role}
        className={styles.behind}
        aria-label={label}
        {...press}
      />
      <div ref={content} id={useId()} className={styles.content}>
        {children}
      </div>
    </>
  );
};

/** Anything that can be tapped or pressed long. Without a callback it is a plain box. */
export const KsPressable = ({
  children,
  role,
  onTap,
  onLongPress,
  label,
  withControls = false,
  scale = 0.97,
  className = "",
  style,
}: Props) => {
  const press = useLongPress(onTap, onLongPress);

  if (!onTap && !onLongPress)
    return (
      <div className={className} style={style}>
        {children}
      </div>
    );

  const look = {
    className: `${styles.pressable} ${className}`,
    style: { "--scale": scale, ...style } as CSSProperties,
  };
  if (withControls)
    return (
      <div {...look} data-controls>
        <Behind {...{ label, role, press }}>{children}</Behind>
      </div>
    );
  return (
    <button type="button" role={role} aria-label={label} {...look} {...press}>
      {children}
    </button>
  );
};
