/** An own drawing of a wading bird, since the set has none. Its parts differ in colour, so that `parts.ts` can tell them. */
export const crane =
  '<path fill="none" stroke="#3b3b40" stroke-width="4" stroke-linecap="round" stroke-linejoin="round" d="M70 76V121H60M83 74L86 97L82 121H72"/>' +
  '<path fill="#2b2b2f" d="M86 50C102 50 114 62 116 82C108 80 106 84 102 88C98 82 92 84 88 82z"/>' +
  '<path fill="#f5f4f1" d="M44 60C46 47 62 42 78 43C94 45 104 55 108 66C98 78 86 83 72 82C55 81 44 73 44 60z"/>' +
  '<path fill="#f5f4ef" d="M33 12C36 6 46 6 49 13C52 21 49 29 47 36C45 44 49 50 57 56L50 74C38 66 34 54 37 42C39 34 43 27 41 21z"/>' +
  '<path fill="#f5f4f0" d="M32 14C32 7 38 4 43 6C49 8 50 15 46 19C41 22 32 21 32 14z"/>' +
  '<path fill="#e6e4dd" d="M60 56C70 47 88 50 102 66C92 74 80 77 70 73C62 70 58 63 60 56z"/>' +
  '<path fill="#8a8f7a" d="M33 11L9 17L33 18z"/>' +
  '<circle cx="39" cy="12.500" r="2.200" fill="#1f1e22"/>'
