import { forms, readAddress, type Recipe, type Size } from './address'
import { draw } from './draw'
import { kept, once } from './kept'
import { marks } from './marks'
import { posterSize } from './poster'
import { readProcessing } from './processing'
import { inTurn, readPicture, render } from './render'

export { avatar, disc, icon, lights, plate, poster, scene } from './address'
export type { Far, Form, Light, Near } from './address'
export { type Animal } from './animals'
export { type Subject, subjects } from './subjects'

interface Original {
  /** A name that no other picture has. */
  name: string
  size: Size
  format: string
  /** The picture, drawn for that size if it is a drawing. */
  at: (size: Size) => Buffer | Promise<Buffer>
  /** Finds the picture of that name or has it made. */
  find: typeof once
}

interface Answer {
  type: string
  body: string | Buffer
}

/** Answers a picture as the processing query asks for it. */
async function answer({ name, size, format, at, find }: Original, query: string): Promise<Answer> {
  if (query.startsWith('imageInfo')) {
    const [width, height] = size
    return { type: 'application/json', body: JSON.stringify({ width, height, format }) }
  }
  const processing = readProcessing(query, size, format)
  const make = () => inTurn(async () => render(await at(processing.size), processing))
  return { type: `image/${processing.format}`, body: await find(`${name} ${JSON.stringify(processing)}`, make) }
}

const sides = { plate: 1000, avatar: 400, disc: 200, icon: 200 }

function originalSize(recipe: Recipe): Size {
  if (recipe.kind === 'scene') return forms[recipe.form ?? 'wide']
  return recipe.kind === 'poster' ? posterSize : [sides[recipe.kind], sides[recipe.kind]]
}

/** A drawn picture of the storage service; null when there is none. */
export async function answerPicture(path: string, query: string): Promise<Answer | null> {
  const mark = marks[path]
  if (mark) {
    const drawn = Buffer.from(mark.svg)
    return answer({ name: path, size: mark.size, format: 'png', at: () => drawn, find: once }, query)
  }
  const recipe = readAddress(path)
  if (!recipe) return null
  return answer(
    {
      name: path,
      size: originalSize(recipe),
      format: path.endsWith('.png') ? 'png' : 'jpeg',
      at: async (size) => Buffer.from(await draw(recipe, size)),
      find: (name, make) => once(name, () => kept(name, make)),
    },
    query,
  )
}

/** An uploaded picture, or null when it can't be read. `name` has to change with the content. */
export async function answerUpload(name: string, content: Buffer, query: string): Promise<Answer | null> {
  try {
    return await answer({ ...(await readPicture(content)), name, at: () => content, find: once }, query)
  } catch {
    return null
  }
}
