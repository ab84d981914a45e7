/** The brand's cube in the colour of the text around it, for an `<svg viewBox="0 0 48 48">`. */
export const CubeMark = () => (
  <g fill="currentColor" stroke="currentColor" strokeWidth="1.6" strokeLinejoin="round">
    <path d="M24 4.6 39.6 13.6 24 22.6 8.4 13.6Z" opacity="0.55" />
    <path d="M7.4 16 22.6 24.8v17.4L7.4 33.4Z" />
    <path d="M40.6 16v17.4L25.4 42.2V24.8Z" opacity="0.78" />
  </g>
);
