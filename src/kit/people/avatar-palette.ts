/** Light backgrounds for dark initials. A person always has the same one. */
export const AVATAR_PALETTE = [
  '#f6d365',
  '#b9dcf7',
  '#c5e8c8',
  '#f7c6c0',
  '#d9ccf3',
  '#f9cfa2',
  '#b5e3de',
  '#f3c4dc',
  '#dbe3a4',
  '#c9d3e0',
];
